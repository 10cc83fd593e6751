import { getRequestListener } from '@hono/node-server'
import { parse } from 'hono/utils/cookie'
import { fileURLToPath } from 'node:url'
import { type Plugin, type PreviewServer, runnerImport, type ViteDevServer } from 'vite'
import { WebSocketServer } from 'ws'
import { demoDoctorId } from './demo/doctors.ts'
import { password, smsCode } from './demo/people.ts'
import { found } from './common/endpoint.ts'
import { openContent } from './common/pictures.ts'

/** Puts one local service on the address of the app, beside whatever Vite serves there. */
export function localService(): Plugin {
  // It knows no sub-protocol: a browser that offers one must leave.
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 100_000, handleProtocols: () => false })

  async function mount({ middlewares, httpServer, config }: ViteDevServer | PreviewServer) {
    const { module } = await runnerImport<typeof import('./index.ts')>(
      fileURLToPath(new URL('index.ts', import.meta.url)),
      {
        resolve: { alias: config.resolve.alias },
      },
    )
    const service = module.createService(openContent, {
      shareHost: String(config.env.VITE_SHARE_HOST ?? ''),
      // Phones remember what they have seen and bought by its id: none is given out again by a later service.
      lastId: Date.now(),
    })
    httpServer?.on('close', service.run())
    const answer = getRequestListener((request) => service.fetch(request), { overrideGlobalObjects: false })

    middlewares.use((request, response, next) => {
      if (/^\/(vmk|content)\//.test(request.url ?? '')) void answer(request, response)
      else next()
    })

    httpServer?.on('upgrade', (request, connection, head) => {
      const path = request.url ?? ''
      if (!path.startsWith('/ws/')) return
      const { token = '' } = parse(request.headers.cookie ?? '', 'token')
      sockets.handleUpgrade(request, connection, head, (socket) => {
        // A frame that can't be read closes its own socket, nothing else.
        socket.on('error', (error) => config.logger.warn(`${path}: ${error.message}`))
        const side = service.connect(path, token, socket)
        if (!side) return socket.close(1008)
        socket.on('message', (data) => side.receive?.(data.toString()))
        socket.on('close', side.closed)
      })
    })

    if (!process.env.VITEST) {
      httpServer?.once('listening', () => {
        const { people } = service.world
        const doctor = found(people.find(({ id }) => id === demoDoctorId))
        config.logger.info(
          `  演示账号 ${people[0].phone}  宠物医生 ${doctor.phone}  密码 ${password}  验证码 ${smsCode}（任何手机号都可注册）`,
        )
      })
    }
  }

  return {
    name: 'lunoria-local-service',
    configureServer(server) {
      server.watcher.on('change', (file) => file.startsWith(import.meta.dirname) && server.restart())
      return mount(server)
    },
    configurePreviewServer(server) {
      // Their names change with their content.
      server.middlewares.use('/assets', (_, response, next) => {
        response.setHeader('cache-control', 'public, max-age=31536000, immutable')
        next()
      })
      return mount(server)
    },
  }
}
