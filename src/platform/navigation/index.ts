export { back, currentRoute, open, prepare, pressBack, redirect, relaunch, reloadPageBelow, switchTab } from './pages'
export {
  onBackPress,
  onHide,
  onLoad,
  onPageScroll,
  onPullDown,
  onReachBottom,
  onShow,
  onUnload,
  scrollPageTo,
  setTitle,
  stopPullDown,
} from './page'
