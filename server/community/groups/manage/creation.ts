/*
 * Takes in a new circle, from the typed draft to the house's approval. The creator's conditions
 * are checked, the circle is stored as waiting, he becomes its first member and admin, and his
 * pledge is paid. approveCircles later opens waiting circles whose pledge has arrived and tells
 * their owners. The helpers for texts, topic and questions either give the form to be stored or
 * refuse.
 */
import type { groupManage } from '../../../../contract/community/group_manage.ts';
import type { HandlersOf, World } from '../../../base/call.ts';
import { pay } from '../../../base/coins/ledger.ts';
import { house, notify } from '../../../base/notices.ts';
import { once } from '../../../base/once.ts';
import { refuseWrongPassword } from '../../../base/sign-in/own-password.ts';
import { ownPicture } from '../../../base/uploads.ts';
import { circleMoves } from '../membership.ts';
import { circleTopics } from '../topics.ts';
import { conditionsOf, pledges, refuseUnfit } from './conditions.ts';
import { feesOf } from './fees.ts';
import { refusal } from './leading.ts';

/**
 * Measured after trimming, in UTF-16 units, so many emoji count as two.
 */
const longest = { name: 30, description: 200, question: 100 };
const reviewed = 60;

export const creationHandlers = {
  'community/group/check_group_condition': (_body, call) => conditionsOf(call),

  'community/group/apply_add': async ({ password, request_id, ...draft }, call) => {
    if (password !== undefined) await refuseWrongPassword(call, password);
    const { db, now: added_at } = call;
    const uid = call.user();
    // Anything but '1' is treated as a free circle.
    const pay_type = draft.pay_type === '1' ? '1' : '0';
    // Prices are parsed for free circles too, so a malformed one is refused even where it wouldn't
    // be stored.
    const fees = feesOf(draft);
    // The circle has to be inserted before the pledge, since the payment's subject and request id
    // are built from its new id. A circle with id 7 pays under "pledge of 7".
    const make = () => {
      refuseUnfit(call, pay_type);
      if (pay_type === '1' && !Object.values(fees).some(Boolean))
        throw refusal('请至少设定一个价格', '請至少設定一個價格', 'Set at least one price');
      // A circle has either prices or questions: those who pay answer nothing, and those who apply
      // pay nothing.
      const circle = {
        ...textsOf(draft),
        topic_type: topicFrom(draft.topic_type),
        cover: ownPicture(call, draft.cover),
        privacy_type: draft.privacy_type,
        pay_type,
        ...(pay_type === '1' ? fees : { questions: questionsFrom(draft.questions) }),
      };
      const id = db.insert('groups', { ...circle, uid, status: '0', added_at });
      db.insert('group_members', { group_id: id, uid, is_admin: '1', joined_at: added_at });
      const pledge = { from: uid, coins: pledges[pay_type], reason: circleMoves.pledge, subject: id };
      pay(db, added_at, { ...pledge, requestId: `pledge of ${id}` });
      return id;
    };
    // The id that make returns is what isThere later gets as known; a circle with status '2' no
    // longer counts as there.
    once(call, 'circle', request_id, make, {
      terms: draft,
      isThere: (known) => !db.get(`SELECT 1 FROM groups WHERE id = ? AND status = '2'`, known),
      seldom: draft.name.trim(),
    });
    return null;
  },
} satisfies Partial<HandlersOf<typeof groupManage>>;

interface Texts {
  name: string;
  description: string;
}

/** The words of a circle, which have to be there and fit. */
export function textsOf(typed: Texts): Texts {
  // Trimming comes first, so a name of blanks alone is refused as empty.
  const [name, description] = [typed.name.trim(), typed.description.trim()];
  if (!name || !description || name.length > longest.name || description.length > longest.description) {
    throw refusal(
      `名称 1 到 ${longest.name} 字，介绍 1 到 ${longest.description} 字`,
      `名稱 1 到 ${longest.name} 字，介紹 1 到 ${longest.description} 字`,
      `A name has up to ${longest.name} characters, an introduction up to ${longest.description}`,
    );
  }
  return { name, description };
}

export function topicFrom(typed: string): string {
  // What gets stored is the topic the lookup returns, not the typed text.
  const topic = circleTopics.called(typed);
  if (topic) return topic;
  throw refusal('请选择圈子类型', '請選擇圈子類型', 'Choose a topic');
}

/** As they are stored; empty ones ask nothing. */
export function questionsFrom(typed: readonly string[]): string {
  // Blank questions vanish before the length check: "Why? " and "" are stored as ["Why?"]. With
  // none left the result is [], which still parses when the questions are read.
  const questions = typed.map((question) => question.trim()).filter(Boolean);
  if (questions.some(({ length }) => length > longest.question)) {
    throw refusal(
      `每个问题不超过 ${longest.question} 字`,
      `每個問題不超過 ${longest.question} 字`,
      `A question has up to ${longest.question} characters`,
    );
  }
  return JSON.stringify(questions);
}

/** The house agrees to new circles a minute after it has their pledge. */
export function approveCircles({ db, sockets }: Pick<World, 'db' | 'sockets'>, now: number): void {
  // The circle must be at least 60 seconds old and its pledge must be in the ledger. Subjects are
  // compared as text there, hence the cast of the id.
  const waiting = db.all<{ id: number; uid: number }>(
    `SELECT id, uid FROM groups g WHERE status = '0' AND added_at <= ?
     AND EXISTS (SELECT 1 FROM coin_moves WHERE reason = ? AND subject = CAST(g.id AS TEXT))`,
    now - reviewed,
    circleMoves.pledge,
  );
  for (const { id, uid } of waiting) {
    // One transaction for each circle, so its opening and the notice to its owner succeed or fail
    // together.
    db.transaction(() => {
      db.run(`UPDATE groups SET status = '1' WHERE id = ?`, id);
      notify({ db, now, sockets }, { type: 'group_join_create', to: uid, from: house, group_id: id });
    });
  }
}
