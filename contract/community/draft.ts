import { z } from 'zod';
import {
  id,
  keyword,
  operation,
  optionalId,
  optionalText,
  page,
  pageSize,
  requestId,
  texts,
  textUpTo,
} from '../define.ts';
import { longestArticle } from './article.ts';

/** "1" short post, "2" long article, "3" video. */
export type DraftType = '1' | '2' | '3';

/** What an editor holds beside the text. `order`, `group` and `vote` are JSON texts. */
const ext = z.object({
  /** The chosen trade; "" for none. */
  order: optionalText,
  /** A list of groups. */
  group: textUpTo(20_000).default(''),
  /** {voteTitle, voteOption}. */
  vote: optionalText,
  /** Short posts: what is quoted. */
  shareInfo: z
    .object({
      /** Under which a host application knows it. */
      id: optionalText,
      /** The title. */
      content: textUpTo(20_000).default(''),
      groupId: optionalText,
      quote_module: optionalText,
      quote_target_id: optionalText,
      image: optionalText,
    })
    .optional(),
  /** Long articles: "1" or "0"; false before the settings were opened. */
  paid_reading: z.union([z.literal(false), z.string()]).optional(),
});
export type DraftExt = z.output<typeof ext>;

const saved = {
  type: z.enum(['1', '2', '3']),
  title: optionalText,
  content: textUpTo(longestArticle).default(''),
  /** "" in short posts: their groups stand in `ext`. */
  group_ids: optionalText,
  group_id: optionalText,
  /** "1" public, "2" for the author alone, "3" for the members of the group. */
  permissions_type: optionalText,
  payvalue: optionalText,
  join_proposal_id: optionalText,
  original_statement: optionalText,
  creator_program: optionalText,
  support_preview: optionalText,
  ext: ext.prefault({}),
};

/** As it was saved. */
export interface ArticleDraft extends z.output<z.ZodObject<typeof saved>> {
  id: string;
  /** Grows with each save. */
  revision: string;
  /** What is called `images` when it is saved. */
  image: string[];
}

export interface DraftListItem {
  id: string;
  type: DraftType;
  /** Of a long article. */
  title: string;
  /** Without markup. */
  content: string;
  image: string[];
  /** When it was last saved. */
  addtime: string;
}

/** How many drafts the user has, whatever the list shows. */
export interface DraftListExtras {
  total: string;
  weitie_num: string;
  good_article_num: string;
  shipin_num: string;
}

export const draft = {
  /**
   * Changes the draft of this id, or makes a new one when there is none. One that has moved on elsewhere since its
   * `revision` stays as it is, and the new one stands beside it.
   */
  'community/draft/add_article_draft': operation<{ id: string; revision: string }>()({
    id: optionalId,
    /** What the editor knows; without it the draft is changed in any case. */
    revision: optionalId,
    /** Names the opened editor: its own last save is no news to it, also when the answer got lost. */
    editor: optionalText,
    images: texts.optional(),
    /** The same, as a loaded draft calls them. */
    image: texts.optional(),
    ...saved,
    request_id: requestId,
  }),
  'community/draft/get_article_draft': operation<ArticleDraft>()({ id, type: optionalText }),
  /** One that has moved on elsewhere since its `revision` stays: there may be more in it. */
  'community/draft/del_draft': operation<null>()({ id: optionalId, revision: optionalId, editor: optionalText }),
  'community/draft/get_draft_list': operation<DraftListItem[], DraftListExtras>()({
    page,
    pageSize,
    type: optionalText,
    /** Saved between these unix times. */
    btime: optionalId,
    etime: optionalId,
    keyword,
  }),
};
