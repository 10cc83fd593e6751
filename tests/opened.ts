/** What ends the app that a test has opened. */
export const opened: { close?: () => Promise<void> } = {}
