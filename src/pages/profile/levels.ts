/** The six levels in their order. */
const names = ['饲养员', '初级驯兽师', '中级驯兽师', '高级驯兽师', '园长', '首席园长']

export const levelName = (grade: number) => names[grade - 1] ?? names[0]
