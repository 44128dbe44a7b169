import type { ContestOrder } from '../../../contract/cms/plan_join';
import type { MainMessage } from '../../../contract/sockets/main';
import type * as event from './event-payloads';

const channel = <Value>(first: NoInfer<Value>): { first: Value } => ({ first });

/**
 * Every channel of the event bus: its payload and its first value.
 * Channels replay their last value to each new listener, so applying an event twice must change nothing.
 */
export const channels = {
  // Session and user
  authorize: channel<event.AuthorizeEvent>({}),
  loginEvent: channel<event.LoginEvent>({ code: '1' }),
  userOperation: channel<event.UserOperationEvent>({ code: '1' }),
  banuser: channel<event.BanEvent>({}),
  attention: channel<event.AttentionEvent>({}),
  signIn: channel<event.SignInEvent>({}),
  initSignIn: channel<event.SignInEvent>({}),
  uploadCertification: channel<event.CertificationEvent>({}),
  noticeUpload: channel<{ code?: '0'; type?: 'certification' }>({}),

  // Posts, questions and courses
  like: channel<event.LikeEvent>({}),
  collect: channel<event.CollectEvent>({}),
  collectCourse: channel<event.CollectCourseEvent>({}),
  uninterested: channel<event.PostEvent>({}),
  deleteArticle: channel<event.PostEvent>({}),
  deleteQuestion: channel<event.ItemEvent>({}),
  deleteAnswer: channel<event.ItemEvent>({}),
  deleteCourse: channel<event.ItemEvent>({}),
  newArticle: channel<object>({}),
  articleComment: channel<Partial<MainMessage<'community_comment'>>>({}),
  articleFontSize: channel<event.FontSizeEvent>({}),
  qaEvent: channel<event.QaEvent>({}),
  qaPayEvent: channel<{ code?: '0'; msg?: 'success'; type?: 0 }>({}),

  // Home, columns and search
  activeIndexOfHome: channel<event.ActiveIndexEvent>({}),
  editColunms: channel<event.EditColumnsEvent>({}),
  homeTabBadge: channel<event.HomeTabBadgeEvent>({ code: '1', type: '' }),
  inportantMsg: channel<event.ImportantMsgEvent>({ code: '1' }),
  notificationData: channel<event.NotificationData>({}),
  takeEvent: channel<event.TakeEvent>({}),
  searchStatus: channel<event.SearchStatus>({ isBlur: false, index: 0, unsub: false }),
  searchInput: channel<event.SearchInputEvent>({ input: '' }),
  refrishLastPage: channel<{ code?: '1'; msg?: 'success'; type?: 'group/dissolution' }>({ code: '1' }),
  groupCreateData: channel<{ code: '0' | 'success' }>({ code: '0' }),

  // Chat, notices and counters: the counts are plain numbers
  unreadMsg: channel<number>(0),
  unreadChatMsg: channel<number>(0),
  unreadToastMsg: channel<number>(0),
  newNotice: channel<Partial<MainMessage<'community-notice'>>>({}),
  chatMsg: channel<Partial<MainMessage<'wchat-new-message'>>>({}),
  chatRead: channel<Partial<MainMessage<'wchat-read'>>>({}),
  backMultiplePages: channel<{ back?: true } | null>({}),
  toastEvent: channel<event.ToastEvent>({}),
  animationData: channel<Partial<MainMessage<'user_title_tips'>>>({}),
  recommendNews: channel<Partial<MainMessage<'recommend_news_push'>>>({}),
  proposalTradeOrders: channel<event.DataEvent<ContestOrder[]>>({ code: '1' }),

  // Media and live rooms
  airplayPause: channel<event.DataEvent>({ code: '1' }),
  airplayCanPlay: channel<event.DataEvent>({ code: '1' }),
  tabAirplayState: channel<event.DataEvent>({ code: '1' }),
  dailyReportData: channel<event.DataEvent>({ code: '1' }),
  chatSocketData: channel<Partial<event.LiveChatEvent> | null>({}),
  wsIdentity: channel<{ isRefresh: boolean }>({ isRefresh: false }),
  liveStatus: channel<{ isMute: boolean }>({ isMute: false }),
  openLiveBottomNotice: channel<{ type: 0 | 1 | 2; content: string }>({ type: 0, content: '' }),
  giftAnimateEvent: channel<event.GiftAnimateRequest | null>({}),

  // Nobody publishes or reads these
  activeIndexOfLivingRoom: channel<event.ActiveIndexEvent>({
    code: '0',
    msg: 'success',
    activeIndex: 1,
    method: 'init',
  }),
  streamPlayerHideStatus: channel<{ show?: boolean }>({}),
  logoutEvent: channel<event.DataEvent>({ code: '1' }),
  detailPayValue: channel<event.DataEvent>({ code: '1' }),
  acceptNotice: channel<event.DataEvent>({ code: '1' }),
  groupType: channel<{ type: string }>({ type: '' }),
  groupCropper: channel<{ code: '0' | '1'; key: string }>({ code: '1', key: '' }),
  streamSocketStatus: channel<object>({}),
  streamChatReplyData: channel<object>({}),
  updateSecurityCenter: channel<object>({}),
  homeEnter: channel<object>({}),
  memberInAnimateEvent: channel<object>({}),
};

export type Channel = keyof typeof channels;
export type ValueOn<Name extends Channel> = (typeof channels)[Name]['first'];
