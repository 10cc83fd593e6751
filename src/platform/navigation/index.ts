export {
  back,
  currentRoute,
  open,
  prepare,
  pressBack,
  redirect,
  relaunch,
  reloadPageBelow,
  show,
  switchTab,
} from './pages'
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
  stopPullDown,
} from './page'
