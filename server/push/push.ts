/*
 * Makes something happen to one user on command. The first word picks an entry of a table, the
 * second names the account, and the rest goes to that entry's `send`, which works through the
 * world's database and sockets. What can't be done is thrown, and the door turns the message into
 * its answer.
 */
import type { World } from '../base/call.ts';
import { awardPoints } from '../base/rewards/prizes.ts';
import { awardTitle, titleIds } from '../base/rewards/titles.ts';
import { escaped } from '../base/texts.ts';
import { instruments, type Symbol } from '../base/trading/market.ts';
import { deskPath } from '../live/desk.ts';
import { takeTurn } from '../sockets/simulated-trades.ts';
import { befriend, chatBetween } from '../wchat/members.ts';
import { sendMessage } from '../wchat/messages.ts';
import { takeAway } from '../wchat/recall.ts';
import { noticeKinds, noticesOf } from './notices.ts';

interface Push {
  /** What may follow the account. */
  details: string;
  /**
   * Gets the words as typed, possibly none, so a sender has to bring its own default or cope with
   * an empty list.
   */
  send: (world: World, uid: number, details: string[]) => void;
}

/** Messages are HTML. */
const textOf = (words: string[]) => escaped(words.join(' ') || '晚上的数据你怎么看？[27]');

const pushes: Record<string, Push> = {
  prize: {
    details: '[points]',
    send: (world, uid, [points = '20']) => awardPoints(world, uid, Number(points), 'gift'),
  },
  title: {
    details: `[${titleIds.join(' | ')}]`,
    send: (world, uid, [id = '1']) => awardTitle(world, uid, Number(id)),
  },
  notice: {
    details: `[${noticeKinds.join(' | ')}]`,
    send: (world, uid, kinds) => {
      // Without kinds this is one notice of each. It is empty when none of the words is a known
      // kind; unknown words beside a known one are passed over.
      const data = noticesOf(kinds);
      if (!data.length) throw new Error(`There is no notice "${kinds.join(' ')}".`);
      // The contest that begins last lends its code. Without contests the notification goes out
      // with no code.
      const contest = world.db.get<{ code: string }>('SELECT code FROM contests ORDER BY begin_at DESC');
      world.sockets.send(uid, { action: 'notification', code: contest?.code, data });
    },
  },
  chat: {
    details: '[text]',
    send: (world, uid, words) => {
      // Whichever other user with a username comes first plays the sender. The friendship is made
      // before the chat is looked up and the message sent.
      const friend = world.db.count('SELECT uid FROM users WHERE uid <> ? AND username IS NOT NULL', uid);
      befriend(world.db, uid, friend, world.now());
      sendMessage(world, { chat: chatBetween(world.db, uid, friend), from: friend, content: textOf(words) });
    },
  },
  group: {
    details: '[text]',
    send: (world, uid, words) => {
      // "m" is the user's own membership and "f" that of another member, who becomes the sender. A
      // group without a second member gives no row, and so ends in the same error as no group.
      const chat = world.db.get<{ id: number; friend: number }>(
        `SELECT c.id, f.uid AS friend FROM chats c JOIN chat_members m ON m.chat_id = c.id AND m.uid = ?
         JOIN chat_members f ON f.chat_id = c.id AND f.uid <> ? WHERE c.chat_type = '2' AND m.silent = 0`,
        uid,
        uid,
      );
      if (!chat) throw new Error('This user is in no chat group.');
      sendMessage(world, { chat: chat.id, from: chat.friend, content: textOf(words) });
    },
  },
  remove: {
    details: '[words of a chat message]',
    send: (world, uid, words) => {
      // Looks through all chats of the user and takes the newest match. instr tells capitals from
      // small letters, so the lowered search relies on lower-case text in `words`. With nothing
      // typed it matches the newest message.
      const id = world.db.count(
        `SELECT m.id FROM chat_messages m JOIN chat_members USING (chat_id) WHERE chat_members.uid = ? AND gone = ''
           AND msg_type IN ('1', '2', '5') AND instr(words, ?) ORDER BY m.id DESC`,
        uid,
        words.join(' ').toLowerCase(),
      );
      if (!id) throw new Error('Nobody has said that to this user.');
      takeAway(world, id, 'removed');
    },
  },
  trade: {
    details: `[${Object.keys(instruments).join(' | ')}]`,
    send: (world, uid, [symbol = 'XAUUSD']) => {
      // This check is what makes the cast to Symbol below hold.
      if (!Object.hasOwn(instruments, symbol)) throw new Error(`Nobody trades "${symbol}".`);
      const account = world.db.count(
        `SELECT id FROM trade_accounts WHERE uid = ? AND is_signal = '1' ORDER BY id`,
        uid,
      );
      if (!account) throw new Error('This user has published no account.');
      takeTurn(world, account, symbol as Symbol);
    },
  },
};

/**
 * Built from the table, so a new entry shows up by itself. "desk" is added by hand, because push
 * answers it before it looks there.
 */
const usage = Object.entries(pushes)
  .map(([kind, { details }]) => `  npm run push -- ${kind} <account> ${details}`)
  .concat('  npm run push -- desk')
  .join('\n');

/**
 * Shows something on the screen of a user, as "prize demo1" says, and tells what came of it. "desk" tells where teachers of
 * live rooms work. Throws what can't be done.
 */
export function push(world: World, [kind = '', account = '', ...details]: string[], url = ''): string {
  if (kind === 'desk') return `The teacher's desk: ${url}${deskPath(world)}`;
  // A plain lookup would also find what objects inherit, such as "constructor".
  const chosen = Object.hasOwn(pushes, kind) ? pushes[kind] : undefined;
  // No words at all is a question and no failure: the usage is returned, where an unknown kind
  // throws it.
  if (!kind) return `What should appear?\n${usage}`;
  if (!chosen) throw new Error(`There is no "${kind}".\n${usage}`);
  const user = world.db.get<{ uid: number }>('SELECT uid FROM users WHERE username = ?', account);
  if (!user) throw new Error(account ? `Nobody here is called "${account}".` : `To whom?\n${usage}`);
  chosen.send(world, user.uid, details);
  return `${account} gets: ${[kind, ...details].join(' ')}`;
}
