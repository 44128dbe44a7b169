import type { BroadcastItem } from '../../../contract/edu/broadcast';
import type { TokenInfo } from '../../../contract/members/login';
import type { UserInfo } from '../../../contract/members/userinfo';
import * as keys from './constants';
import type {
  AppSetting,
  ArticleNewMarks,
  ChatDraft,
  CommentDraft,
  DeviceInfo,
  DiagnosticRecord,
  Emoticon,
  FormDraft,
  HomeColumn,
  HostList,
  HotWord,
  LastFirstScreen,
  LastPicture,
  LikeListEntry,
  LocalWeitieDraft,
  ReportDraft,
  ShelvedDraft,
  SignInInfo,
  UnansweredRequest,
  UnsavedPost,
  UrlParams,
  WaitingMessage,
} from './records';

/** What ends a value's stay: the session, or the user's own sign-out, which half-written text waits for. */
type Leaving = 'session' | 'user';

/** How one value is kept: as it is, or as JSON with a default for an absent or broken one. */
interface Entry<Value> {
  json: boolean;
  absent: Value;
  leavesWith?: Leaving;
  /** Its items say whose they are, in `uid`. When somebody leaves, what others wrote waits for them. */
  isOfMany?: boolean;
}
const text = (): Entry<string> => ({ json: false, absent: '' });
const list = <Item>(): Entry<readonly Item[]> => ({ json: true, absent: Object.freeze([]) });
const record = <Value extends object>(): Entry<Readonly<Partial<Value>>> => ({ json: true, absent: Object.freeze({}) });
const recordOrNone = <Value extends object>(): Entry<Readonly<Value> | null> => ({ json: true, absent: null });

const ofSession = <Value>(entry: Entry<Value>): Entry<Value> => ({ ...entry, leavesWith: 'session' });
const ofUser = <Value>(entry: Entry<Value>): Entry<Value> => ({ ...entry, leavesWith: 'user' });
const ofWriters = <Item extends { uid: string }>(): Entry<readonly Item[]> => ({ ...ofUser(list()), isOfMany: true });

/**
 * Every value that outlives a run, by its key. What belongs to the user alone and must not meet the next one is marked
 * with `ofUser`.
 */
const kept = {
  [keys.URL_PARAMS]: record<UrlParams>(),
  [keys.SETTING]: record<AppSetting>(),
  app_api_url: recordOrNone<HostList>(),
  [keys.DEVICE_INFO]: recordOrNone<DeviceInfo>(),
  install_id: text(),
  [keys.TOKEN]: ofSession(text()),
  [keys.TOKEN_INFO]: ofSession(recordOrNone<TokenInfo>()),
  [keys.SECRET_KEY]: ofSession(text()),
  [keys.USERINFO]: ofSession(recordOrNone<UserInfo>()),
  [keys.LAST_UID]: text(),
  /** Whose login has expired, while what he had begun waits for him. */
  expired_uid: text(),
  [keys.JPUSH_REGISTRATION_ID]: text(),
  [keys.JPUSH_TAGS]: list<string>(),
  [keys.SIGN_IN_INFO]: ofUser(recordOrNone<SignInInfo>()),
  [keys.TOTALSIGNED]: ofUser(text()),
  [keys.SIGNINTASKS]: ofUser(text()),
  nowChatPage: text(),
  nowChatting: text(),
  MetaInfo: text(),
  develeper_requestSuccess: recordOrNone<DiagnosticRecord>(),
  develeper_successError: recordOrNone<DiagnosticRecord>(),
  develeper_httpError: recordOrNone<DiagnosticRecord>(),
  develeper_getLogout: recordOrNone<{ desc: string; date: number; data: unknown }>(),
  develeper_multipleUrlParam: recordOrNone<Record<string, string>>(),
  [keys.COMMUNITY_ARTICLE_LIKE_LIST]: list<LikeListEntry>(),
  [keys.COMMUNITY_REPLY_LIKE_LIST]: list<LikeListEntry>(),
  [keys.COURSE_CHAPTER_COMMENT_LIKE_LIST]: list<LikeListEntry>(),
  [keys.NEWS_ARTICLE_LIKE_LIST]: list<LikeListEntry>(),
  [keys.NEWS_ARTICLE_COMMENT_LIKE_LIST]: list<LikeListEntry>(),
  [keys.NEWS_SPECIALTOPIC_LIKE_LIST]: list<LikeListEntry>(),
  [keys.EDU_COURSE_LIKE_LIST]: list<LikeListEntry>(),
  [keys.EDU_BROADCAST_LIKE_LIST]: list<LikeListEntry>(),
  qa_answer_like_list: list<LikeListEntry>(),
  qa_answer_comment_like_list: list<LikeListEntry>(),
  community_group_rate_comment_like_list: list<LikeListEntry>(),
  [keys.EMOTICON_LIST]: list<Emoticon>(),
  [keys.MENUS]: ofUser(list<HomeColumn>()),
  first_screen: record<LastFirstScreen>(),
  last_picture: ofSession(recordOrNone<LastPicture>()),
  hotwords: list<HotWord>(),
  /** The words of the important message that was closed last. */
  closed_message: text(),
  'daily-report-data': list<BroadcastItem>(),
  'checked-version': text(),
  article_new: recordOrNone<ArticleNewMarks>(),
  [keys.SEARCH_HISTORY]: list<string>(),
  [keys.COMMUNITY_ARTICLE_DRAFT_WEITIE]: ofUser(record<LocalWeitieDraft>()),
  [keys.COMMUNITY_ARTICLE_DRAFT_HAOWEN]: ofWriters<UnsavedPost>(),
  unsaved_posts: ofWriters<UnsavedPost>(),
  comment_drafts: ofWriters<CommentDraft>(),
  report_drafts: ofWriters<ReportDraft>(),
  form_drafts: ofWriters<FormDraft>(),
  /** Chat messages on their way, and what is typed in each room. */
  waiting_messages: ofWriters<WaitingMessage>(),
  chat_drafts: ofWriters<ChatDraft>(),
  /** Drafts that have one place on the phone, while somebody else is signed in. */
  shelved_drafts: ofWriters<ShelvedDraft>(),
  /** Whoever signs out after a lost answer, and in again, means the same. */
  unanswered_requests: list<UnansweredRequest>(),
  /** Ids of the last requests that were heard of as done. */
  heard_requests: list<string>(),
  purse_changed: text(),
  certification_changed: text(),
  /** Paths of the views that fill the screen of a host application. */
  full_views: list<string>(),
  [keys.NEW_GUIDANCE]: record<Record<string, string>>(),
  create_group_info: ofUser(text()),
  [keys.CHECK_GROUP_CONDITION]: text(),
  streamTempUser: text(),
  'flash-new-detail': text(),
  'calendar-event-detail': text(),
  /** What waits to be paid for; JSON. */
  payInfo: ofUser(text()),
  /** The question that was answered last, and when. */
  answered_question: ofUser(text()),
};

/** Values that last until the app closes. */
const keptForThisRun = {
  isShowedNotication: text(),
};

type Catalogue = Record<string, Entry<unknown>>;
type ValueOf<E> = E extends Entry<infer Value> ? Value : never;

type Area = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** What the browser keeps; where it may keep nothing, the values last as long as the page. */
function allowed(browsers: () => Storage | null): () => Area {
  const values = new Map<string, string>();
  const own: Area = {
    getItem: (key) => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, value),
    removeItem: (key) => void values.delete(key),
  };
  return () => {
    try {
      return browsers() ?? own;
    } catch {
      return own;
    }
  };
}

class Store<Entries extends Catalogue> {
  /** Hears the key of every value that may have changed. */
  changed: (key: keyof Entries) => void = () => undefined;
  /** Parsed values with the text they came from: lists ask for the same record hundreds of times. */
  private readonly parsed = new Map<keyof Entries, { text: string; value: unknown }>();

  constructor(
    private readonly area: () => Area,
    private readonly entries: Entries,
  ) {}

  /** A shared, frozen value: to change it, write a new one. */
  read<Key extends keyof Entries & string>(key: Key): ValueOf<Entries[Key]> {
    const entry = this.entries[key] as Entry<ValueOf<Entries[Key]>>;
    const stored = this.area().getItem(key);
    if (!stored) return entry.absent;
    if (!entry.json) return stored as ValueOf<Entries[Key]>;
    const known = this.parsed.get(key);
    if (known?.text === stored) return known.value as ValueOf<Entries[Key]>;
    const value = parse(stored, entry.absent);
    this.parsed.set(key, { text: stored, value });
    return value;
  }

  /** `null` is stored as the empty text. False when the device has no room left. */
  write<Key extends keyof Entries & string>(key: Key, value: ValueOf<Entries[Key]>): boolean {
    const stored = value === null ? '' : this.entries[key]?.json ? JSON.stringify(value) : String(value);
    try {
      this.area().setItem(key, stored);
    } catch {
      return false;
    }
    this.changed(key);
    return true;
  }

  /** Reads the whole record, changes some members and writes it back whole. */
  change<Key extends keyof Entries & string>(
    key: Key,
    members: Partial<NonNullable<ValueOf<Entries[Key]>>>,
  ): ValueOf<Entries[Key]> {
    this.write(key, { ...(this.read(key) as object), ...members } as ValueOf<Entries[Key]>);
    return this.read(key);
  }

  has(key: keyof Entries & string): boolean {
    return this.area().getItem(key) !== null;
  }

  remove(...keys: (keyof Entries & string)[]): void {
    for (const key of keys) {
      this.area().removeItem(key);
      this.changed(key);
    }
  }

  /** Without a session nobody is signed in; with the user, who is `uid`, goes also what he has written and chosen. */
  forget(whose: Leaving, uid = ''): void {
    const leaves = ({ leavesWith }: Entry<unknown>) => leavesWith === 'session' || (!!leavesWith && whose === 'user');
    for (const [key, entry] of Object.entries(this.entries).filter(([, entry]) => leaves(entry))) {
      const items = entry.isOfMany ? (this.read(key) as readonly { uid: string }[]) : [];
      const others = items.filter((item) => item.uid && item.uid !== uid);
      if (others.length) this.write(key, others as ValueOf<Entries[string]>);
      else this.remove(key);
    }
  }
}

function parse<Value>(stored: string, absent: Value): Value {
  try {
    const value = JSON.parse(stored) as Value;
    const sameShape = value !== null && typeof value === 'object' && (!Array.isArray(absent) || Array.isArray(value));
    return sameShape ? Object.freeze(value) : absent;
  } catch {
    return absent;
  }
}

const lasting = allowed(() => localStorage);
export const storage = new Store(lasting, kept);

/** Notices that somebody has put away for good on this phone, each under a name of its own. */
export const putAway = {
  has: (notice: string): boolean => !!lasting().getItem(notice),
  add(notice: string): void {
    try {
      lasting().setItem(notice, '1');
    } catch {
      // Without room it comes again the next time.
    }
  },
};
export const runStorage = new Store(
  allowed(() => sessionStorage),
  keptForThisRun,
);
export type StorageKey = keyof typeof kept;
export type StoredValue<Key extends StorageKey> = ValueOf<(typeof kept)[Key]>;
