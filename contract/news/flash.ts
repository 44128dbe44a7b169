/** A short market news of the news socket ("get_news_flash", "new_news_flash"). All texts. */
export interface FlashNewsItem {
  NEWSID: string;
  /** "118" is the release of an economic figure. */
  NEWSTYPE: string;
  /** "1" to "3". */
  IMPT_LEVEL: string;
  /** "yyyy-MM-dd HH:mm:ss". */
  PUBLISHTIME: string;
  NEWS_TITLE: string;
  /** What it favours, what it weighs on, and the verdict, joined by "|"; "" for none. */
  NEWS_ANAL: string;
  PREV_VAL: string;
  FOCST_VAL: string;
  CURR_VAL: string;
}
