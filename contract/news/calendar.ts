/** The release of an economic figure ("get_economic_calendar"). All texts; times are "yyyy-MM-dd HH:mm:ss". */
export interface CalendarDataItem {
  ID: string;
  /** The indicator. */
  IDX_ID: string;
  PUBLISH_TIME: string;
  /** Also the name of the flag. */
  COUNTRY_CN: string;
  /** "1" to "3". */
  IDX_RELEVANCE: string;
  TITLE: string;
  IDX_PERIOD: string;
  IDX_DESC_CN: string;
  PREVIOUS_PRICE: string;
  SURVEY_PRICE: string;
  /** "" until it is published. */
  ACTUAL_PRICE: string;
  /** What the figure before was corrected to. */
  REVISED_PRICE: string;
  NEXT_PUBLISH_TIME: string;
  /** What it favours, what it weighs on, and "中性" for neither, joined by "|". */
  Res: string;
}

/** A financial event or a holiday ("get_economic_event"). All texts. */
export interface CalendarEventItem {
  ID: string;
  EVENT_TIME: string;
  COUNTRY: string;
  /** "1" to "3". */
  IMPORTANCE: string;
  EVENT_DESC: string;
}
