import type { Words } from '@/api/chats'

const inPlace: Partial<Record<Words['kind'], string>> = { picture: '[图片]', voice: '[语音]' }

/** What somebody has said, in a line of text. */
export const inShort = ({ kind, content }: Words) => inPlace[kind] ?? content
