/** The app's own, so that the words in a picture look like those beside it. */
export const letters = "-apple-system, 'PingFang SC', 'Noto Sans CJK SC', 'Noto Sans SC', 'Microsoft YaHei', sans-serif"
