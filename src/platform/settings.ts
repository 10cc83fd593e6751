const env = import.meta.env

/** What a build is made for. Nothing here is guessed while the app runs. */
export const settings = {
  serviceRoot: env.VITE_SERVICE_ROOT || `${location.origin}/vmk`,
  uploadHost: env.VITE_UPLOAD_HOST || `${location.origin}/vmk`,
  socketHost: env.VITE_SOCKET_HOST || location.origin.replace(/^http/, 'ws'),
  shareHost: env.VITE_SHARE_HOST || location.origin,
  contentStore: env.VITE_CONTENT_STORE || `${location.origin}/content/`,
  buildKind: (env.VITE_BUILD_KIND || 'app') as 'app' | 'h5',
}
