/*
 * Handles coming into a circle by application or by payment, and leaving it with a possible
 * refund. Free circles take applications with answers, which wait for a decision; fee-based ones
 * let the payer in at once. Rules are checked before coins move or rows are added, and the
 * caller's own phones are told after the work is done. Requests may arrive twice, so each of the
 * three changing handlers has its own way to take a repeat: replacing the waiting answers, the
 * request id, or a refund of 0.
 */
import { randomUUID } from 'node:crypto';
import { circleEvents } from '../../../contract/common/message.ts';
import type { group, GroupSubscriptionType } from '../../../contract/community/group.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { pay } from '../../base/coins/ledger.ts';
import { notify } from '../../base/notices.ts';
import { once } from '../../base/once.ts';
import { alreadyDone, Refusal } from '../../base/refusal.ts';
import { refuseWrongPassword } from '../../base/sign-in/own-password.ts';
import {
  addMember,
  circleMoves,
  endOf,
  leadersOf,
  memberOf,
  priceOf,
  refund,
  refuseFull,
  removeMember,
  tellOwnPhones,
} from './membership.ts';
import { type GroupRow, openGroup } from './records.ts';

const alreadyIn = () => new Refusal(['你已经是圈子成员', '你已經是圈子成員', "You're already a member"]);

const askedAnew = () =>
  new Refusal([
    '圈主刚刚改了问题，请看过再提交',
    '圈主剛剛改了問題，請看過再提交',
    'The questions have just changed. Please read them before you apply',
  ]);

/** How one comes into a circle and out of it. */
export const joiningHandlers = {
  'community/group/get_questions': ({ group_id }, { db }) =>
    questionsOf(openGroup(db, group_id)).map((question) => ({ question })),

  'community/group/add_join_apply': ({ group_id, answers, questions }, call) => {
    const { db, now } = call;
    const uid = call.user();
    db.transaction(() => {
      const circle = openGroup(db, group_id);
      if (circle.pay_type === '1')
        throw new Refusal(['这个圈子需要付费加入', '這個圈子需要付費加入', 'You need to pay to join this group']);
      if (memberOf(db, group_id, uid)) throw alreadyIn();
      const asked = questionsOf(circle);
      // A client that sends the questions it showed gets a refusal if the owner has edited them
      // since, so answers can't end up under other questions. Without that list the check is
      // skipped.
      if (questions && questions.join('\n') !== asked.join('\n')) throw askedAnew();
      // Answers are matched by position, and the question's text is stored with each, so later
      // edits don't change old applications. Two questions with one answer give the second an
      // empty answer.
      const words = JSON.stringify(asked.map((question, index) => ({ question, answer: answers[index] ?? '' })));
      // While it waits, better words take the place of the first ones.
      const { changes } = db.run(
        `UPDATE group_applications SET answers = ? WHERE group_id = ? AND uid = ? AND status = '0'`,
        words,
        group_id,
        uid,
      );
      // Leaving here skips the room check and the notices: better words are taken even when the
      // circle is full, and the leaders hear of an applicant once.
      if (changes) return;
      refuseFull(db, circle);
      db.insert('group_applications', { group_id, uid, answers: words, applied_at: now });
      for (const to of leadersOf(db, group_id)) notify(call, { type: 'group_join_apply_add', to, from: uid, group_id });
    });
    tellOwnPhones(call, group_id);
    return null;
  },

  'community/group/pay_to_join': async (order, call) => {
    // The password is checked before the request id is looked up, so a repeat needs it as well.
    await refuseWrongPassword(call, order.password);
    const { group_id, subscription_type, pay_number, renew } = order;
    const terms = [group_id, subscription_type, pay_number, renew];
    const { isNew } = once(call, 'group', order.request_id, () => payToJoin(call, order), { terms });
    // It has arrived once more after he has left: he doesn't come in again.
    if (!isNew && !memberOf(call.db, group_id, call.user())) throw alreadyDone();
    tellOwnPhones(call, group_id);
    return null;
  },

  'community/group/kick_out_member': ({ group_id }, call) => {
    const { db } = call;
    const uid = call.user();
    // The transaction gives the refunded coins, and 0 for somebody who is no longer a member, so a
    // repeated request succeeds without paying twice.
    const refunded = db.transaction(() => {
      const circle = db.get<GroupRow>('SELECT * FROM groups WHERE id = ?', group_id);
      // The answer to the first request may have got lost.
      if (!circle || !memberOf(db, group_id, uid)) return 0;
      if (circle.uid === uid) {
        throw new Refusal([
          '圈主不能退出，只能解散圈子',
          '圈主不能退出，只能解散圈子',
          "The owner can't leave, only close the group",
        ]);
      }
      removeMember(call, group_id, uid);
      const coins = refund(call, group_id, uid);
      const event = { type: '8', audit_type: circleEvents.member_refunded } as const;
      // The owner sees the loss as a negative number: a refund of 30 coins is noted as -30.
      if (coins) notify(call, { ...event, to: circle.uid, from: uid, group_id, coins: -coins });
      return coins;
    });
    tellOwnPhones(call, group_id);
    return { refunded: String(refunded) };
  },
} satisfies Partial<HandlersOf<typeof group>>;

const questionsOf = ({ questions }: GroupRow) => JSON.parse(questions) as string[];

interface Order {
  group_id: number;
  subscription_type: number;
  pay_number: string;
  renew: number;
}

/** Gives the circle's id. */
function payToJoin(call: Call, { group_id, subscription_type, pay_number, renew }: Order): number {
  const { db, now } = call;
  const uid = call.user();
  const circle = openGroup(db, group_id);
  const member = memberOf(db, group_id, uid);
  // Asking for the subscription he already has succeeds without a payment; asking for another kind
  // is refused, as this isn't a way to switch.
  if (member?.subscription_type === subscription_type) return group_id;
  if (member) throw alreadyIn();
  // The price is worked out anew and compared with the one the client showed. If he saw 30 and it
  // is now 50, he is refused and pays nothing. A free circle gives 0 and is refused here too.
  const coins = circle.pay_type === '1' ? priceOf(circle, subscription_type, now) : 0;
  if (!coins || coins !== Number(pay_number)) {
    throw new Refusal([
      '价格有变动，请刷新后再加入',
      '價格有變動，請重新整理後再加入',
      'The price has changed. Please refresh and try again.',
    ]);
  }
  refuseFull(db, circle);
  // The ledger key is random because the order's own request id already guards against repeats.
  // Somebody who left and joins again therefore pays under a new key.
  const payment = { from: uid, coins, reason: circleMoves.joined, subject: group_id };
  pay(db, now, { ...payment, requestId: `group ${randomUUID()}` });
  const type = subscription_type as GroupSubscriptionType;
  const end_at = endOf(now, type);
  // Renewal is kept only for a subscription that ends; with end_at null, renew is stored as 0
  // whatever was asked.
  addMember(db, {
    group_id,
    uid,
    subscription_type: type,
    paid: coins,
    renew: end_at !== null && renew === 1 ? 1 : 0,
    end_at,
    joined_at: now,
  });
  // Paid entries get an application that is already accepted, so they show up in the managers'
  // list beside the decided ones.
  db.insert('group_applications', { group_id, uid, status: '1', applied_at: now, decided_at: now });
  notify(call, { type: '8', audit_type: circleEvents.member_paid, to: circle.uid, from: uid, group_id, coins });
  return group_id;
}
