/*
 * Keeps a site lively by timers that renew themselves, each after a random pause. They publish
 * news, trade, chat, answer and approve through functions of other modules; comment and agree do
 * their work here, on rows that the database picks at that moment. All timers share one set, which
 * the function given back clears. They are detached from the event loop, so they alone do not keep
 * the process running.
 */
import { userAction } from '../../contract/common/user_action.ts';
import { attempt } from '../base/attempt.ts';
import { Call, type World } from '../base/call.ts';
import { plainText } from '../base/texts.ts';
import { userActionHandlers } from '../common/user_action.ts';
import { approveCircles } from '../community/groups/manage/creation.ts';
import { letIn } from '../community/groups/membership.ts';
import { openGroup } from '../community/groups/records.ts';
import { pick } from '../files/drawings/random.ts';
import { visitRooms } from '../live/simulated.ts';
import { approveCertifications } from '../members/certification/reviews.ts';
import { flashToCome } from '../news/flashes-to-come.ts';
import { answerQuestions } from '../qa/simulated.ts';
import { chatBack } from '../wchat/simulated.ts';
import { publishFlash } from './news.ts';
import { somebodyCompetes, somebodyTrades } from './simulated-trades.ts';
import { remarksOn } from './simulator-words.ts';

const second = 1000;

/** What goes on while somebody watches: news, contest orders and comments, stored like all others. Gives its end. */
export function startSimulator(world: World): () => void {
  const timers = new Set<NodeJS.Timeout>();
  // The pause is drawn anew each time: from 20 to 60 with a random 0.5 gives 40 s. The next one is
  // set without awaiting the work, so slow work may overlap with its successor.
  const nowAndThen = (from: number, to: number, happen: () => unknown) => {
    const timer = setTimeout(
      () => {
        // A timer that has fired is dropped, or the set would grow for as long as the server runs.
        timers.delete(timer);
        void attempt(world, 'simulator', happen);
        nowAndThen(from, to, happen);
      },
      (from + Math.random() * (to - from)) * second,
    );
    timers.add(timer.unref());
  };
  nowAndThen(20, 60, () => publishFlash(world, flashToCome(world.db, world.now())));
  nowAndThen(3, 10, () => somebodyCompetes(world));
  nowAndThen(3, 12, () => somebodyTrades(world));
  nowAndThen(15, 45, () => comment(world));
  nowAndThen(10, 20, () => agree(world));
  nowAndThen(5, 10, () => approveCircles(world, world.now()));
  nowAndThen(5, 10, () => approveCertifications(world, world.now()));
  nowAndThen(4, 9, () => chatBack(world));
  nowAndThen(1, 4, () => visitRooms(world));
  nowAndThen(5, 15, () => answerQuestions(world));
  // Enough to end it all, because only a timer that fires sets another. Work already begun runs
  // on.
  return () => timers.forEach((timer) => clearTimeout(timer));
}

/** A reader of the demo says something under a post of these days, never the same twice there. */
async function comment(world: World): Promise<void> {
  const { db, now } = world;
  // One random post of the last 172800 s, which is two days, is paired with one random reader. If
  // either is missing there is no row, and nothing is said.
  const place = db.get<{ id: number; uid: number; type: string; title: string; content: string }>(
    `SELECT p.*, u.uid FROM
       (SELECT id, type, title, content FROM posts WHERE deleted_at IS NULL AND price = 0 AND private = '' AND published_at BETWEEN ?1 - 172800 AND ?1
          AND id NOT IN (SELECT post_id FROM post_groups) ORDER BY RANDOM() LIMIT 1) p
     JOIN (SELECT uid FROM users WHERE is_played AND gid = '1' AND uid > 1500 ORDER BY RANDOM() LIMIT 1) u`,
    now(),
  );
  if (!place) return;
  const known = db.all<{ content: string }>(
    `SELECT content FROM comments WHERE comment_type = 'community_article' AND target_id = ?`,
    place.id,
  );
  // The title counts towards the length: 20 characters, a space and 240 of text make 261, just
  // over the 260 at which the remarks for long posts begin.
  const remarks = remarksOn(`${place.title} ${plainText(place.type, place.content)}`);
  const fresh = remarks.filter((remark) => !known.some(({ content }) => content === remark));
  // Once all fitting remarks stand under a post, it gets no more, whoever wrote them.
  if (!fresh.length) return;
  const request = { token: '', installId: '', viewer: place.uid, timeZone: 'Asia/Shanghai' };
  // The remark passes the same schema and handler as a request from a phone.
  const { body } = userAction['common/user_action/do_comment'];
  const said = { comment_type: 'community_article', target_id: place.id, content: pick(Math.random, fresh) };
  await userActionHandlers['common/user_action/do_comment'](
    body.parse(said),
    new Call(world, { ...request, language: 'zh_CN' }),
  );
}

/**
 * In seconds, like now().
 */
const considered = 60;

/** Owners let in who has asked to join a minute ago; the accounts to sign in with decide for themselves. */
function agree({ db, sockets, now }: World): void {
  // It is the group's owner who must be a played one, not the applicant.
  const waiting = db.all<{ uid: number; group_id: number }>(
    `SELECT a.uid, group_id FROM group_applications a JOIN groups g ON g.id = group_id JOIN users u ON u.uid = g.uid
     WHERE a.status = '0' AND applied_at <= ? AND u.is_played`,
    now() - considered,
  );
  for (const { uid, group_id } of waiting) letIn({ db, sockets, now: now() }, openGroup(db, group_id), uid);
}
