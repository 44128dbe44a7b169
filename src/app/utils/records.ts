import type { ImportantMessageBundle } from '../../../contract/common/general';
import type { CommunityArticle } from '../../../contract/community/article';
import type { ArticleDraft } from '../../../contract/community/draft';
import type { FeedbackAttachment } from '../../../contract/members/feedback_info';
import type { SignInTask } from '../../../contract/members/sign_in';
import type { FlashNewsItem } from '../../../contract/news/flash';
import type { ChatMessage } from '../../../contract/wchat/wmsg';

/** Records that the client keeps on the device. */

export type Language = 'zh_CN' | 'zh_TW' | 'en_US';
export type ThemeMode = 'day' | 'night';

/** Socket addresses that replace the built-in ones. */
export interface HostList {
  websocket_ah?: string;
  websocket_news?: string;
  kline?: string;
}

export interface PrivacyAgreement {
  /** "0" agreed, "1" refused. */
  agree: '0' | '1';
  privacy_id: string | null;
  update_time: string | null;
  /** Unix seconds. */
  agree_time: string;
}

/** A chat message that the server may not know yet. */
export interface WaitingMessage {
  uid: string;
  /** Names the conversation, see `ChatThreads`. */
  room: string;
  message: ChatMessage;
  /** Who is mentioned. */
  atcontent: string;
  isRefused?: boolean;
}

/** What is typed in a room, as its field's markup. */
export interface ChatDraft {
  uid: string;
  room: string;
  content: string;
}

export interface AppSetting {
  lang?: Language;
  theme_mode?: ThemeMode;
  /** What the system wished for, kept only while nothing is chosen. */
  default?: ThemeMode;
  /** "1" is off, anything else on. */
  related_search?: '0' | '1';
  agree_privacy?: PrivacyAgreement;
  /** Suffix of the text size of detail pages. */
  detailFontSize?: string;
}

export interface DeviceInfo {
  uuid: string;
  modal: string;
  os: string;
  version: string;
}

/** What a host application or an address hands over; "" when not given. */
export interface UrlParams {
  lang: string;
  institution_app_id: string;
  region_code: string;
  phone_number: string;
  institution_user_id: string;
  timestamp: string;
  institution_sign: string;
  theme: string;
  theme_mode: string;
  community: string;
  /** "multiple" means embedded in a host application. */
  mode: string;
  device: string;
  phone_number_d: string;
  /** The browser build keeps this setting here. */
  related_search?: '0' | '1';
}

/** The current week. */
export interface SignInInfo {
  totalsigned: number;
  isSignedToday: boolean;
  signintasks: SignInTask[];
}

export interface DiagnosticRecord {
  desc: string;
  /** Milliseconds. */
  date: number;
  res?: unknown;
  error?: unknown;
}

export interface LikeListEntry {
  id: string;
}

export interface Emoticon {
  name: string;
  url: string;
}

/** One column of the home tab. */
export interface HomeColumn {
  module: string;
  code: string;
  /** Translation key of the label. */
  name: string;
  page: string;
  params: Record<string, string> | '' | null;
}

/** The newest posts that the reader has seen in each column. */
export interface ArticleNewMarks {
  attention_aid: string;
  new_aid: string;
  reward_aid: string;
  good_aid: string;
}

/** A comment that was begun, or sent and not taken, and whom it answers. */
export interface CommentDraft {
  id: string;
  uid: string;
  /** Names it for the server, see `sendOnce`. */
  work: string;
  comment_type: string;
  target_id: string;
  text: string;
  replyto: {
    floorid?: string;
    reply_id?: string;
    nickname?: string;
    data?: { id?: string; uid?: string; nickname?: string };
  } | null;
}

/** A report that was begun: what it is about, as the server names it, and what stands there. */
export interface ReportDraft {
  uid: string;
  target: string;
  target_id: string;
  content: string;
  attachments: readonly FeedbackAttachment[];
}

/** What stands in the fields of a small form that was begun, or sent and not taken. */
export interface FormDraft {
  uid: string;
  /** Which form, and what it is about. */
  name: string;
  /** Names what is sent with it for the server, see `sendOnce`. */
  work: string;
  fields: readonly string[];
}

/** A stored value as it was when its writer had to make room. */
export interface ShelvedDraft {
  uid: string;
  key: 'create_group_info' | 'community_article_draft_weitie';
  text: string;
}

/** Something that was sent, and that the server may have done. */
export interface UnansweredRequest {
  uid: string;
  /** What was being done. */
  name: string;
  id: string;
}

export interface HotWord {
  title: string;
  image?: string;
}

/** What the home tab began with the last time. */
export interface LastFirstScreen {
  /** Whose it was; "" is a guest. */
  uid: string;
  lang: Language;
  posts: CommunityArticle[];
  bundle: ImportantMessageBundle;
  flash: readonly FlashNewsItem[];
  /** Which columns had something new, and whether somebody was live. */
  menuBadge: ColumnBadges;
  liveFlag: boolean;
  unread: { notices: number; chats: number };
}

export interface ColumnBadges {
  articleBadge: boolean;
  newBadge: boolean;
  attentionBadge: boolean;
}

/** The home tab as HTML, and under which circumstances it looked so. */
export interface LastPicture {
  circumstances: string;
  html: string;
}

/** A picture of something that is being written, from its choice to its public address. */
export interface EditorImageEntry {
  /** Finds the entry again while it uploads; what a stored draft brings has none. */
  key?: string | number;
  /** What its tile shows, "" until that is drawn. Without it the tile shows the address. */
  data?: string | null;
  type: 'upload' | 'success' | 'error';
  url?: string;
  /** Its name and ending on the phone it came from. */
  filename?: string;
  extname?: string;
  /** How much of it has arrived, in percent. */
  share?: number;
}

/** The vote of a post; without a title it has none. */
export interface VoteInfo {
  vote_title: string;
  vote_option: readonly string[];
}

/** The short post that the editor without server drafts keeps on the phone. */
export interface LocalWeitieDraft {
  /** Names it for the server, see `sendOnce`. */
  work?: string;
  content: string;
  voteInfo: VoteInfo;
  groupInfo: readonly { id: string; name: string }[];
  uploadFileList: readonly EditorImageEntry[];
}

/** A post that is being written, for the case that the client ends before it is saved or published. */
export interface UnsavedPost {
  id: string;
  /** Whose it is, "" for a guest. */
  uid: string;
  /** Names it for the server, see `sendOnce`. */
  work?: string;
  /** What its editor was opened with. */
  address: string;
  draft: Pick<ArticleDraft, 'id' | 'content' | 'image' | 'ext'> & Partial<ArticleDraft>;
}
