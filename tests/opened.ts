import type { LocalService } from '@service/index'

/** What a test has opened: what ends its app, and the services that it asked. */
export const opened: { close?: () => Promise<void>; services: LocalService[] } = { services: [] }
