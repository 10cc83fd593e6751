import { getRequestListener } from '@hono/node-server'
import type { Plugin, PreviewServer, ViteDevServer } from 'vite'
import { WebSocketServer } from 'ws'
import { password, smsCode } from './demo/people.ts'
import { createService } from './index.ts'
import { openContent } from './pictures.ts'

/** Puts one local service on the address of the app, beside whatever Vite serves there. */
export function localService(): Plugin {
  const service = createService(openContent)
  const answer = getRequestListener(service.fetch, { overrideGlobalObjects: false })
  const sockets = new WebSocketServer({ noServer: true, handleProtocols: () => 'lunoria' })

  function mount({ middlewares, httpServer, config }: ViteDevServer | PreviewServer) {
    middlewares.use((request, response, next) => {
      if (/^\/(vmk|content)\//.test(request.url ?? '')) void answer(request, response)
      else next()
    })

    httpServer?.on('upgrade', (request, connection, head) => {
      const path = request.url ?? ''
      if (!path.startsWith('/ws/')) return
      const token = request.headers['sec-websocket-protocol']?.split(/, ?/)[1] ?? ''
      sockets.handleUpgrade(request, connection, head, (socket) => {
        const side = service.connect(path, Buffer.from(token, 'base64url').toString(), socket)
        if (!side) return socket.close(1008)
        socket.on('message', (data) => side.receive?.(data.toString()))
        socket.on('close', side.closed)
      })
    })

    if (!process.env.VITEST) {
      httpServer?.once('listening', () => {
        const [{ phone }] = service.world.people
        config.logger.info(`  演示账号 ${phone}  密码 ${password}  验证码 ${smsCode}（任何手机号都可注册）`)
      })
    }
  }

  return { name: 'lunoria-local-service', configureServer: mount, configurePreviewServer: mount }
}
