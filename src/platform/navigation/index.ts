export { back, currentRoute, open, prepare, pressBack, redirect, relaunch, reloadPageBelow, switchTab } from './pages'
export {
  hideSubView,
  onBackPress,
  onHide,
  onLoad,
  onPageScroll,
  onPullDown,
  onReachBottom,
  onShow,
  onSubViewHide,
  onUnload,
  scrollPageTo,
  setTitle,
  showSubView,
  stopPullDown,
} from './page'
