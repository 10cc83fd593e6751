/** Who may send private messages. */
export const chatRules = { 1: '所有人', 2: '我关注的人' } as const
