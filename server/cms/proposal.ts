/*
 * Lists the contests and gives the details of one as its viewer sees it. The list is a plain page
 * of rows and is exported for use elsewhere. The details settle contests first, then join the
 * viewer's own entry to the contest, translate its HTML and add his guesses.
 */
import type { Proposal, ProposalDetails, proposal } from '../../contract/cms/proposal.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { guessedNames } from '../base/contests/guesses.ts';
import { settleContests } from './contests/awards.ts';
import { contestWords } from './contests/words.ts';

/**
 * Any query that uses these columns has to name the contests table c.
 */
const columns = `CAST(c.id AS TEXT) AS id, c.title, c.image, CAST(c.begin_at AS TEXT) AS btime,
  CAST(c.end_at AS TEXT) AS etime, CAST(c.join_from_at AS TEXT) AS join_btime,
  CAST(c.join_until_at AS TEXT) AS join_etime`;

/**
 * The cate_code 'publish_article' leaves out contests that are over; other values keep them, the
 * latest ended first. Pages count from 1: page 3 of 10 skips 20 rows.
 */
interface Query {
  page: number;
  pageSize: number;
  cate_code: string;
}

/** What runs or comes stands before what is over. */
export const activities = ({ db, now }: Call, { page, pageSize, cate_code }: Query): Proposal[] =>
  db.all<Proposal>(
    `SELECT ${columns} FROM contests c WHERE end_at > ?1 OR ?2 <> 'publish_article'
     ORDER BY end_at <= ?1, IIF(end_at > ?1, begin_at, -end_at), id LIMIT ?3 OFFSET ?4`,
    now,
    cate_code,
    pageSize,
    (page - 1) * pageSize,
  );

export const proposalHandlers: HandlersOf<typeof proposal> = {
  'cms/proposal/get_proposal': (query, call) => activities(call, query),

  // Who asks is known by his token, whatever `is_login` says.
  'cms/proposal/get_proposal_details': ({ code, id }, call) => {
    const { db, viewer = 0, language } = call;
    // Comes before the query, because settling can change the join_status it reads.
    settleContests(call);
    // A code wins over an id, and the one value is compared with both columns. Without an entry
    // the LEFT JOIN still returns the contest, with join_status '' and has_account '0'. An unknown
    // contest gives an empty list and no refusal.
    return db
      .all<Omit<ProposalDetails, 'guess'>>(
        `SELECT ${columns}, c.code, IIF(c.kind = 'articles', '0', '1') AS is_contest,
           COALESCE(e.status, '') AS join_status, IIF(e.account_id IS NULL, '0', '1') AS has_account, c.info, c.rules
         FROM contests c LEFT JOIN contest_entries e ON e.contest_id = c.id AND e.uid = ? WHERE ? IN (c.code, c.id)`,
        viewer,
        code || id,
      )
      .map((activity) => ({
        ...activity,
        info: contestWords.inHtml(language, activity.info),
        rules: contestWords.inHtml(language, activity.rules),
        guess: guessedNames(db, Number(activity.id), viewer),
      }));
  },
};
