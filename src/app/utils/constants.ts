/** Set by the build, see `tools/build-settings.ts`. An empty host means the origin that serves the client. */
declare const BUILD_APP_MODE: 'APP' | 'H5';
declare const BUILD_API_HOST: string;
declare const BUILD_FILES_HOST: string;
declare const BUILD_SOCKET_HOST: string;

/** "APP" runs inside the native shell, "H5" in a browser opened by somebody's address. */
export const APP_MODE = BUILD_APP_MODE;
export const APP_VERSION = '2.9.5';

const socketAddress = (port: number, path: string, localName: string) =>
  BUILD_SOCKET_HOST ? `wss://${BUILD_SOCKET_HOST}:${port}${path}` : `${location.origin}/${localName}`;

/** Pictures, the theme, the faces and the contest files. */
export const FILES_BASE_URL = BUILD_FILES_HOST ? `https://${BUILD_FILES_HOST}` : location.origin;
export const API_HOST_URL = BUILD_API_HOST ? `https://${BUILD_API_HOST}:56682` : location.origin;
export const API_BASE_URL = `${API_HOST_URL}/index.php`;
export const HOST_LIST_URL = `${FILES_BASE_URL}/pro-hosts.json`;
export const DEFAULT_MAIN_SOCKET_URL = socketAddress(10666, '', 'main');
export const DEFAULT_NEWS_SOCKET_URL = socketAddress(10202, '', 'news');
export const DEFAULT_KLINE_SOCKET_URL = socketAddress(10340, '/', 'kline');

export const DEFAULT_AVATAR_URL = `${FILES_BASE_URL}/vantorelle/upload/images/default_avatar.png`;
export const ASSISTANT_AVATAR_URL = `${FILES_BASE_URL}/vantorelle/upload/people/logo-ai.png`;
export const DEFAULT_QUALIFICATION_LOGO_URL = `${FILES_BASE_URL}/vantorelle/upload/images/IMG_2970.PNG?x-oss-process=image/crop,x_0,y_0,w_200,h_200,g_center`;
export const FACE_IMAGE_BASE_URL = FILES_BASE_URL;
export const THEME_URL = `${FILES_BASE_URL}/vantorelle/theme/theme.css`;

// Names of stored values. Their formats stand in storage.ts.
export const URL_PARAMS = 'URL_PARAMS';
export const SETTING = 'setting';
export const DEVICE_INFO = 'device_info';
export const TOKEN = 'token';
export const TOKEN_INFO = 'token_info';
export const SECRET_KEY = 'secret_key';
export const USERINFO = 'userinfo';
export const LAST_UID = 'last_uid';
export const JPUSH_REGISTRATION_ID = 'jpush_registration_id';
export const JPUSH_TAGS = 'jpush_tags';
export const SIGN_IN_INFO = 'sign_in_info';
export const TOTALSIGNED = 'totalsigned';
export const SIGNINTASKS = 'signintasks';
export const COMMUNITY_ARTICLE_LIKE_LIST = 'community_article_like_list';
export const COMMUNITY_REPLY_LIKE_LIST = 'community_reply_like_list';
export const COURSE_CHAPTER_COMMENT_LIKE_LIST = 'course_chapter_comment_like_list';
export const NEWS_ARTICLE_LIKE_LIST = 'news_article_like_list';
export const NEWS_ARTICLE_COMMENT_LIKE_LIST = 'news_article_comment_like_list';
export const NEWS_SPECIALTOPIC_LIKE_LIST = 'news_specialtopic_like_list';
export const EDU_COURSE_LIKE_LIST = 'edu_course_like_list';
export const EDU_BROADCAST_LIKE_LIST = 'edu_broadcast_like_list';
export const SEARCH_HISTORY = 'search_history';
export const NEW_GUIDANCE = 'new_guidance';
export const EMOTICON_LIST = 'emoticon_list';
export const MENUS = 'menus';
export const COMMUNITY_ARTICLE_DRAFT_WEITIE = 'community_article_draft_weitie';
export const COMMUNITY_ARTICLE_DRAFT_HAOWEN = 'community_article_draft_haowen';
export const CHECK_GROUP_CONDITION = 'check_group_condition';
