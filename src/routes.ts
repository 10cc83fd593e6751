/*
 * Says what each page asks of its window and fixes which page names exist. The table is checked
 * against `PageWindow` but keeps its exact keys; these and the names in `PlainPage` together make
 * `PagePath`, which in turn limits the keys that an area's routes may use. `windows` hands out the
 * same table for look-up by any string. While the app runs, only the table and the entry page's
 * name remain; the rest is types, so adding a plain page costs nothing there.
 */
import type { PageLoader } from '@/platform/navigation/pages'

/** An overlay that belongs to a page: created with it, hidden until the page shows it by its id. */
export interface SubView {
  /**
   * It need not resemble the path: "fuc-box" stands for pages/sub/function-box. Within one page
   * the ids have to differ, as they do in the table, or it would be open which overlay is meant.
   */
  id: string
  /**
   * A plain string, so the compiler doesn't notice a misspelt path. It may lead to a part under
   * pages/sub/, which `AreaRoutes` admits beside the pages, or to a page in its own right:
   * pages_shoppingCart/mapModule/mapModule is both a plain page and the overlay "mapMd".
   */
  path: string
  /** A popup lies over a mask; a plain one is a panel. */
  type?: 'popup'
  /**
   * The order in which the overlays of one page lie over each other, from 1 to 5 on
   * pages/css3/index. Two may share a number, as "report" and "KeyboardNvue" do with 5; the number
   * then doesn't tell which of them is on top. Overlays that are alone on their page leave it out.
   */
  zindex?: number
  /**
   * A CSS colour for what lies between the page and a popup: rgba(0,0,0,0.5) is black that lets
   * half of the page through. The type doesn't tie it to `type`, and the popups "private" and
   * "mapMd" give none, so whoever reads it must expect undefined.
   */
  mask?: string
}

/** What a page asks of the window it is shown in. What it leaves out is as on every other page. */
export interface PageWindow {
  /**
   * In the table each page with this flag has `isQuit` too, but not the other way round: the entry
   * page leaves the app on back without being a tab. So neither flag may be derived from the
   * other.
   */
  isTabBar?: boolean
  /** The back key leaves the app here. */
  isQuit?: boolean
  /** "default": the window draws the title bar, not the page. */
  navigationStyle?: 'default'
  /**
   * A text alone doesn't ask the window for a title bar: pages_mine/coupon/coupon has one and no
   * `navigationStyle`. No entry sets both, so for a page whose bar the window draws, the table
   * holds no text.
   */
  navigationBarTitleText?: string
  /**
   * How the window's own title bar looks. Each entry that gives it also sets `navigationStyle` to
   * "default", but pages_mine/refund/refund shows that the style may stand without it. Once given,
   * all but the buttons must be filled in.
   */
  titleNView?: {
    /**
     * Any string passes here; the entries use hex colours, in capitals or small letters.
     */
    titleColor: string
    /**
     * With a single value in the type, any other alignment in the table fails to compile until it
     * is added here. The same goes for `navigationStyle`, `animationType` and `bounce`.
     */
    titleAlign: 'left'
    /**
     * Goes together with `buttons`: pages/instantMSG/instantMSG says false and lists a "back"
     * button of its own, while the two other chats say true and list none. True beside a "back"
     * button would ask for two ways back in one bar.
     */
    autoBackButton: boolean
    /**
     * `float` names the side, not the place in the list: pages/instantMSG/instantMSG lists "more"
     * first, though it belongs on the right, and "back" second, on the left. A new icon has to be
     * added to this type before an entry can name it.
     */
    buttons?: { icon: 'more' | 'back'; float: 'left' | 'right' }[]
  }
  /**
   * Only pages/shopping/single/single asks for it. Left out, it is undefined, which counts as
   * false in a condition.
   */
  enablePullDownRefresh?: boolean
  /**
   * Belongs to a page and not to an overlay, for `SubView` has no such field.
   * pages/mine/private_sub/private_sub is used as both, and its animation stands in its own entry,
   * not in the list of pages/mine/mine.
   */
  animationType?: 'slide-in-bottom'
  /**
   * Apart from `bounce`: pages_shoppingCart/orderMessage/orderMessage sets both, the entry page
   * this one alone, and many pages only `bounce`.
   */
  disableScroll?: boolean
  /**
   * There is no word for the usual behaviour: a page gets it back by leaving the field out.
   */
  bounce?: 'none'
  /**
   * Each page lists its own overlays. With no list the field is undefined, not an empty array, so
   * a loop over it needs a fallback.
   */
  subViews?: SubView[]
}

/**
 * The same name is a key of the table below, where it gets `isQuit` and `disableScroll`. Nothing
 * here ties the two together: rename one without the other and the first page silently loses its
 * window settings.
 */
export const entryPage = 'pages/mine/openScreen/openScreen'

/** The pages that ask something of their window. Which component draws a page stands in the `routes.ts` of its area. */
const table = {
  'pages/mine/openScreen/openScreen': { isQuit: true, disableScroll: true },
  'pages/salon/salon': { isTabBar: true, isQuit: true },
  'pages/shopping/shopping': { isTabBar: true, isQuit: true, bounce: 'none' },
  'pages/css3/index': {
    navigationBarTitleText: 'css3',
    bounce: 'none',
    subViews: [
      { id: 'comment', path: 'pages/sub/comment', zindex: 1 },
      { id: 'input-box', path: 'pages/sub/input-box', zindex: 2 },
      { id: 'share-box', path: 'pages/sub/share', zindex: 3 },
      { id: 'fuc-box', path: 'pages/sub/function-box', type: 'popup', zindex: 4, mask: 'rgba(0,0,0,0.5)' },
      { id: 'report', path: 'pages/sub/report-box', type: 'popup', zindex: 5, mask: 'rgba(0,0,0,0.5)' },
      { id: 'KeyboardNvue', path: 'pages/sub/Keyboard-Box', type: 'popup', zindex: 5, mask: 'rgba(0,0,0,0.5)' },
    ],
  },
  'pages/dropService/dropService': { isTabBar: true, isQuit: true, navigationBarTitleText: 'Lunoria Tidewell' },
  'pages/mine/mine': {
    isTabBar: true,
    isQuit: true,
    subViews: [{ id: 'private', path: 'pages/mine/private_sub/private_sub', type: 'popup' }],
  },
  'pages/mine/private_sub/private_sub': { animationType: 'slide-in-bottom' },
  'pages/index/index': { bounce: 'none' },
  'pages/promote/promote': { bounce: 'none' },
  'pages/shoppingCart/shoppingCart': { navigationBarTitleText: '购物车' },
  'pages/shopping/single/single': { enablePullDownRefresh: true },
  'pages/dropService/addShop/addShop': { bounce: 'none' },
  'pages/share/share': { isTabBar: true, isQuit: true },
  'pages/salon/salon_search/salon_search': { bounce: 'none' },
  'pages/salon/Post_help/Post_help': { animationType: 'slide-in-bottom' },
  'pages/share/post/post': {
    animationType: 'slide-in-bottom',
    bounce: 'none',
  },
  'pages/share/post/post_raise/post_raise': { bounce: 'none' },
  'pages/share/post/post_identify/post_identify': {
    bounce: 'none',
  },
  'pages/mine/AllMyZoo/AllMyZoo': { bounce: 'none' },
  'pages/dropService/map/complaint/complaint': { bounce: 'none' },
  'pages/instantMSG/instantMSG': {
    navigationStyle: 'default',
    titleNView: {
      titleColor: '#272D65',
      titleAlign: 'left',
      autoBackButton: false,
      buttons: [
        { icon: 'more', float: 'right' },
        { icon: 'back', float: 'left' },
      ],
    },
  },
  'pages/dropService/store_detail/storeComment/storeComment': { bounce: 'none' },
  'components/tabbar/tabbar/tabbar': { navigationStyle: 'default' },
  'pages/subNVue/postPop/postPop': { navigationStyle: 'default' },
  'pages/instantMSG2/instantMSG2': {
    navigationStyle: 'default',
    titleNView: { titleColor: '#6570d2', titleAlign: 'left', autoBackButton: true },
  },
  'pages_shoppingCart/orderMessage/orderMessage': { disableScroll: true, bounce: 'none' },
  'pages_order/logistics/logistics': {
    subViews: [{ id: 'mapMd', path: 'pages_shoppingCart/mapModule/mapModule', type: 'popup' }],
  },
  'pages/instantMSG_doctor/instantMSG_doctor': {
    navigationStyle: 'default',
    titleNView: { titleColor: '#6570d2', titleAlign: 'left', autoBackButton: true },
  },
  'pages/familyTree/familyTree': { bounce: 'none' },
  'pages/mine/myStore/myStoreInfo': { bounce: 'none' },
  'pages_shoppingCart/invoice/invoice': { bounce: 'none' },
  'pages_shoppingCart/selectTime/selectTime': { navigationBarTitleText: '预约时间' },
  'pages_mine/successPage/successPage': { animationType: 'slide-in-bottom' },
  'pages_mine/coupon/coupon': { navigationBarTitleText: '我的优惠券' },
  'pages_mine/onceCard/onceCard': { navigationBarTitleText: '我的次卡' },
  'pages_mine/invalid/invalid': { navigationBarTitleText: '已经失效卡' },
  'pages_mine/myCollection/myCollection': { navigationBarTitleText: '我的收藏' },
  'pages_mine/refund/refund': { navigationStyle: 'default' },
  'pages_mine/refundMessage/refundMessage': { navigationBarTitleText: '退款详情' },
  'pages_mine/refundDetails/refundDetails': {
    navigationBarTitleText: '退款详情',
  },
  'pages_mine/newAddress/newAddress': { navigationBarTitleText: '新增收货地址' },
  'pages_mine/addNewCompany/addNewCompany': { navigationBarTitleText: '新增公司地址' },
  'pages_mine/recharge/recharge': { navigationBarTitleText: '储值卡充值', bounce: 'none' },
  'pages_mine/myWallet/myWallet': { navigationBarTitleText: '我的钱包' },
  'pages_mine/myPetFood/myPetFood': { navigationBarTitleText: '我的宠粮' },
  'pages_mine/commission/commission': { navigationBarTitleText: '我的佣金' },
  'pages_mine/recharge/grant-log/grant-log': { navigationBarTitleText: '赠款记录' },
  'pages_mine/myPetsInfo/myPetsInfo': { bounce: 'none' },
  'pages_mine/ChangeID/ChangeID': { bounce: 'none' },
  'pages_order/myOrder/myOrder': { bounce: 'none' },
  'pages_order/comment/comment': { bounce: 'none' },
} satisfies Record<string, PageWindow>

/** The pages whose window is as any other. They are only names, which weigh nothing on the first screen. */
type PlainPage =
  | 'pages/dropService/subscribe/subscribe'
  | 'pages/dropService/city/city'
  | 'pages/shopping/product/product'
  | 'pages/dropService/Search/Search'
  | 'pages/shopping/msgreminder/msgreminder'
  | 'pages/shopping/privatechat/privatechat'
  | 'pages/share/sharearticles/sharearticles'
  | 'pages/salon/category_assess/Category_assess'
  | 'pages/salon/banner_description/banner_description'
  | 'pages/mine/Report_user/Report_user'
  | 'pages/salon/My_salon/My_salon'
  | 'pages/salon/pet_era/add_deeds'
  | 'pages/salon/pet_era/add_festival'
  | 'pages/salon/all_salon/park_search'
  | 'pages/rectification_plan/rectification_plan'
  | 'pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info'
  | 'pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes'
  | 'pages/salon/pet_Atlas/pet_advice/pet_advice'
  | 'pages/salon/pet_Atlas/atlas_article/atlas_article'
  | 'pages/Famous_doctor/doctorSearch/doctorSearch'
  | 'pages/share/shareSearch/shareSearch'
  | 'pages/salon/StudyMain/StudyMain'
  | 'pages/mine/toAddSetPages/toAddSetPages'
  | 'pages/mine/myGoodsBag/myGoodsBag'
  | 'pages/familyTree/addRelativePet/addRelativePet'
  | 'pages/mine/myStore/BindMyStore'
  | 'pages_mine/write_off/write_off'
  | 'pages_mine/userInfo/userInfo'
  | 'pages_mine/myPets/myPets'
  | 'pages_mine/PetBreed/PetBreed'
  | 'pages_mine/myPetsRecord/myPetsRecord'
  | 'pages_mine/Settings_Info/Settings_Info'
  | 'pages_mine/SMS_verification/SMS_verification'
  | 'pages_mine/Password_verification/Password_verification'
  | 'pages_mine/Bind_new_phone/Bind_new_phone'
  | 'pages_mine/Set_password/Set_password'
  | 'pages_mine/Set_NewPassword/Set_NewPassword'
  | 'pages_mine/article/article'
  | 'pages_mine/Sign_in/Sign_in'
  | 'pages_mine/newRefund/newRefund'
  | 'pages_mine/newSalesReturn/newSalesReturn'
  | 'pages_order/treatment_order/treatment_report'
  | 'pages_order/treatment_order/treatment_order'
  | 'pages/mine/mine_fans/mine_fans'
  | 'pages/mine/mine_follow/mine_follow'
  | 'pages/mine/synopsis1/synopsisi'
  | 'pages/mine/head_img/head_img'
  | 'pages/myShoppingCart/myShoppingCart'
  | 'pages/newPage/newPage'
  | 'pages/dropService/store_detail/store_detail'
  | 'pages/dropService/store_detail/store_photo'
  | 'pages/dropService/service_agreement/service_agreement'
  | 'pages/dropService/onShare/onShare'
  | 'pages/shopping/food_rules/food_rulus'
  | 'pages/shopping/goods_spell/goods_spell'
  | 'pages/shopping/food_stamps/food_stamps'
  | 'pages/shopping/spell/spell'
  | 'pages/shopping/collocation/collocation'
  | 'pages/shopping/evaluate/evaluate'
  | 'pages/dropService/Search_Info/Search_Info'
  | 'pages/shopping/commentsheet/commentsheet'
  | 'pages/shopping/getpraise/getpraise'
  | 'pages/shopping/fans/fans'
  | 'pages/shopping/privateletter/privateletter'
  | 'pages/shopping/groupChat/groupChat'
  | 'pages/shopping/system/system'
  | 'pages/shopping/petdoctor/petdoctor'
  | 'pages/shopping/service/service'
  | 'pages/share/Sprinkle/sprinkle'
  | 'pages/salon/banner_descriptionSr/banner_descriptionSr'
  | 'pages/salon/banner_descriptionSSr/banner_descriptionSSr'
  | 'pages/mine/Other_users/Other_users'
  | 'pages/mine/downloadPage/downloadPage'
  | 'pages/salon/zoo_info/zoo_info'
  | 'pages/salon/pet_era/pet_era'
  | 'pages/salon/pet_era/eraIn'
  | 'pages/salon/pet_era/pet_festival'
  | 'pages/salon/all_salon/all_salon'
  | 'pages/salon/all_salon/serch_result'
  | 'pages/share/share_post/share_post'
  | 'pages/share/post_Category/post_Category'
  | 'pages/share/post_label_Search/post_label_Search'
  | 'pages/login/Login'
  | 'pages/member/openMember'
  | 'pages/member/serverAgreement'
  | 'pages/member/renewal'
  | 'pages/member/automaticRenewal'
  | 'pages/Famous_doctor/expert_details'
  | 'pages/Famous_doctor/hospital_details'
  | 'pages/Famous_doctor/pet_doctor'
  | 'pages/Famous_doctor/search'
  | 'pages/Famous_doctor/product'
  | 'pages/login/forget_password/forget_password'
  | 'pages/login/Bind_phone/Bind_phone'
  | 'pages/Pets_medicine/Pets_medicine'
  | 'pages/shopping/petdoctor/diagnosis_report/diagnosis_report'
  | 'pages/shopping/spell/SpellRule/SpellRule'
  | 'pages/share/post/post_caogao/post_caogao'
  | 'pages/salon/pet_Atlas/pet_Atlas'
  | 'pages/salon/pet_rare/pet_rare'
  | 'pages/salon/pet_Atlas/Category_Atlas/Category_Atlas'
  | 'pages/salon/pet_Atlas/atlas_Author/atlas_Author'
  | 'pages/dropService/map/map'
  | 'pages/dropService/store_detail/storeCommentDetail/storeCommentDetail'
  | 'pages/salon/studyZoom/studyZoom'
  | 'pages/salon/fristLogin/fristLogin'
  | 'pages/IM_group/IM_group'
  | 'pages/mine/myCollectionPage/myCollectionPage'
  | 'pages/familyTree/setFamilyPet/setFamilyPet'
  | 'pages/familyTree/addRelative/addRelative'
  | 'pages/familyTree/wanfa/wanfa'
  | 'pages/shopping/mesgTree/mesgTree'
  | 'pages/dropService/reserveTime/reserveTime'
  | 'pages/dropService/sureOder/sureOder'
  | 'pages/dropService/addShop/addInfo'
  | 'pages/mine/myStore/myStore'
  | 'pages/mine/myStore/updataStoreImg'
  | 'pages/shopping/groupAddFriends/groupAddFriends'
  | 'pages/group_info/group_info'
  | 'pages/changeGroupHead/changeGroupHead'
  | 'pages/group_allMembers/group_allMembers'
  | 'pages_shoppingCart/order/order'
  | 'pages_shoppingCart/mapModule/mapModule'
  | 'pages_shoppingCart/buyServices/buyServices'
  | 'pages_shoppingCart/invoiceDel/invoiceDel'
  | 'pages_shoppingCart/invoiceMessage/invoiceMessage'
  | 'pages_shoppingCart/editService/editService'
  | 'pages_shoppingCart/services_message/services_message'
  | 'pages_shoppingCart/buyServices/attention/attention'
  | 'pages_shoppingCart/invoiceDel1/invoiceDel1'
  | 'pages_shoppingCart/InvoiceDownload/InvoiceDownload'
  | 'pages_shoppingCart/ServiceItem_message/ServiceItem_message'
  | 'pages_mine/write_off/Write_off_details'
  | 'pages_mine/address_management/address_management'
  | 'pages_mine/timeCard/timeCard'
  | 'pages_mine/cancelPage/cancelPage'
  | 'pages_mine/time_rulues/time_rulues'
  | 'pages_mine/time_menue/time_menue'
  | 'pages_mine/userInfo/userInfo_write'
  | 'pages_mine/myFavoriteFood/myFavoriteFood'
  | 'pages_mine/balance/balance'
  | 'pages_mine/myLevel/myLevel'
  | 'pages_mine/levelRule/LevelRule'
  | 'pages_mine/park-order/park-order'
  | 'pages_mine/single-play/singlePlay'
  | 'pages_mine/personal-comments/PersonalComment'
  | 'pages_mine/myPetFoodImage/myPetFoodImage'
  | 'pages_mine/balance/withdrawalRules/withdrawalRules'
  | 'pages_mine/joinVip/joinVip'
  | 'pages_mine/myFavoriteFood/myFavoriteFoodRules/myFavoriteFoodRules'
  | 'pages_mine/myIntegral/myIntegral'
  | 'pages_mine/rules/rules'
  | 'pages_mine/getPhone/getPhone'
  | 'pages_mine/share_page/share_page'
  | 'pages_mine/choseCard/choseCard'
  | 'pages_mine/bankCard/bankCard'
  | 'pages_mine/addNewCard/addNewCard'
  | 'pages_mine/friendsHelp/friendsHelp'
  | 'pages_mine/wednesdayMember/wednesdayMember'
  | 'pages_mine/onceCardRecord/onceCardRecord'
  | 'pages_mine/ChoicePetBreed/ChoicePetBreed'
  | 'pages_mine/myPetsInfo/myPetsEvent'
  | 'pages_mine/myPetsRecordList/myPetsRecordList'
  | 'pages_mine/myPetsRecordList/weight_trend'
  | 'pages_mine/expenseRecord/expenseRecord'
  | 'pages_mine/expenseRecord/expense'
  | 'pages_mine/expenseRecordNew/expenseRecordNew'
  | 'pages_mine/Settings/Settings'
  | 'pages_mine/Settings_Info/private_chat'
  | 'pages_mine/Settings_Info/black_house'
  | 'pages_mine/article/reward_doing'
  | 'pages_mine/signCenter/signCenter'
  | 'pages_mine/Grain_currency_record/Grain_currency_record'
  | 'pages_mine/CanTips/CanTips'
  | 'pages_mine/about/about'
  | 'pages_mine/about/agreement'
  | 'pages_mine/about/userBehavior'
  | 'pages_mine/about/userServe'
  | 'pages_mine/about/reward'
  | 'pages_mine/404/profit'
  | 'pages_mine/404/coupon'
  | 'pages_mine/checkLg/checkLg'
  | 'pages_mine/checkClear/checkClear'
  | 'pages_mine/privacyPolicy/privacyPolicy'
  | 'pages_mine/realName/realName'
  | 'pages_mine/liftRealMoney/liftRealMoney'
  | 'pages_mine/realAgreement/realAgreement'
  | 'pages_mine/faceAgreement/faceAgreement'
  | 'pages_mine/face/face'
  | 'pages_mine/SetRemindPet/SetRemindPet'
  | 'pages_mine/aaaa/aaaa'
  | 'pages_mine/bbbb/bbbb'
  | 'pages_order/treatment_order/treatment_msg'
  | 'pages_order/treatment_order/treatment_message'
  | 'pages_order/evaluation_act/evaluation_act'
  | 'pages_order/after_sale/after_sale'
  | 'pages_order/cancelOrder/cancelOrder'
  | 'pages_order/commentCancelPage/commentCancelPage'
  | 'pages_order/commentDetails/commentDetails'
  | 'pages_order/logisticsNext/logisticsNext'

/**
 * `keyof` gives exact names only because the table is checked with `satisfies`; annotated as a
 * Record<string, PageWindow> it would give string, and any misspelt page would pass. A new page
 * goes into the table if it asks something of its window, else into `PlainPage`; a name in both
 * does no harm, as a union drops doubles. Names count letter by letter, capitals included, so
 * 'pages/login/login' is not 'pages/login/Login'.
 */
export type PagePath = keyof typeof table | PlainPage

/**
 * The same object as the table, not a copy, under a wider type, so that a path known only at run
 * time can be looked up. For a plain page such as 'pages/login/Login', or a part under pages/sub/,
 * the look-up gives undefined, although the type promises a `PageWindow` unless the compiler is
 * told to check index access. Read it with `?.` or a fallback; a missing entry means a window like
 * any other, not an unknown page.
 */
export const windows: Record<string, PageWindow> = table

/** An area's `routes.ts`: the component that draws each of its pages, loaded when the page first opens. */
export type AreaRoutes = Partial<Record<PagePath | `pages/sub/${string}`, PageLoader>>
