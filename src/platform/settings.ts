declare global {
  /** Declared in `.env`. */
  interface ImportMetaEnv {
    VITE_SERVICE_ROOT: string
    VITE_UPLOAD_HOST: string
    VITE_SOCKET_HOST: string
    VITE_SHARE_HOST: string
    VITE_CONTENT_STORE: string
    VITE_BUILD_KIND: 'app' | 'h5'
    VITE_MAP_SERVICE: string
    VITE_MAP_KEY: string
    VITE_MAP_TILES: string
    VITE_ROUTE_GUIDANCE: string
    VITE_HELP_PHONE: string
    VITE_HELP_MAIL: string
    VITE_BUSINESS_MAIL: string
    VITE_MAKER_NAME: string
    VITE_MAKER_ADDRESS: string
    VITE_MAKER_SITE: string
    VITE_MERCHANT_CODE: string
    VITE_TOP_UP_INVITE_CODE: string
    VITE_APP_STORE: string
    VITE_APP_STORE_ID: string
    VITE_ANDROID_MARKET: string
    VITE_ANDROID_PACKAGE: string
  }
}

const env = import.meta.env

const contentStore = env.VITE_CONTENT_STORE || `${location.origin}/content/`

/** What a build is made for. Nothing here is guessed while the app runs. */
export const settings = {
  serviceRoot: env.VITE_SERVICE_ROOT || `${location.origin}/vmk`,
  uploadHost: env.VITE_UPLOAD_HOST || `${location.origin}/vmk`,
  socketHost: env.VITE_SOCKET_HOST || location.origin.replace(/^http/, 'ws'),
  shareHost: env.VITE_SHARE_HOST || location.origin,
  contentStore,

  /** The map vendor's web service (address look-up and place search) with its key. */
  mapService: env.VITE_MAP_SERVICE || `${location.origin}/vmk`,
  mapKey: env.VITE_MAP_KEY,
  /** Tiles as "https://…/{z}/{x}/{y}.png", in GCJ-02; without them the map's ground is drawn. */
  mapTiles: env.VITE_MAP_TILES,
  /** Route guidance, with {latitude}, {longitude} and {name} of the goal; else the phone's own map app. */
  routeGuidance: env.VITE_ROUTE_GUIDANCE,

  helpPhone: env.VITE_HELP_PHONE,
  helpMail: env.VITE_HELP_MAIL,
  /** For those who want to work with the maker. */
  businessMail: env.VITE_BUSINESS_MAIL,
  /** The maker as legal texts name it: company, office, web domain. */
  makerName: env.VITE_MAKER_NAME,
  makerAddress: env.VITE_MAKER_ADDRESS,
  makerSite: env.VITE_MAKER_SITE,
  /** The picture of the code that opens the program for stores. */
  merchantCode: env.VITE_MERCHANT_CODE || `${contentStore}codes/merchant.png`,

  /** Four digits that those who were invited type before they store money. */
  topUpInviteCode: env.VITE_TOP_UP_INVITE_CODE,

  appStore: env.VITE_APP_STORE,
  appStoreId: env.VITE_APP_STORE_ID,
  androidMarket: env.VITE_ANDROID_MARKET,
  androidPackage: env.VITE_ANDROID_PACKAGE,
  /** Apple's product ids, in the order in which the service lists the offers. */
  cansProducts: ['LNCAN_008', 'LNCAN_02', 'LNCAN_03', 'LNCAN_04', 'LNCAN_05', 'LNCAN_06'],
  memberProducts: ['LNVIP', 'LunoriaVIP_4'],

  buildKind: env.VITE_BUILD_KIND,
}
