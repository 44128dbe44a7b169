/*
 * Lets those who lead a circle list its applications and decide on them. Both handlers go through
 * ledGroup, which gives the circle they then work with. Listing first settles the order of ids and
 * then loads the people for one page. Deciding moves a waiting application to accepted through
 * letIn, or to rejected here, and a decision once made can't be turned round.
 */
import { circleEvents } from '../../../../contract/common/message.ts';
import type { groupManage } from '../../../../contract/community/group_manage.ts';
import type { HandlersOf } from '../../../base/call.ts';
import { notify } from '../../../base/notices.ts';
import { inOrder, pageOf } from '../../../base/paging.ts';
import { type PersonRow, personColumns, personOf } from '../../../base/people.ts';
import { Refusal } from '../../../base/refusal.ts';
import { hasRoom, letIn } from '../membership.ts';
import { ledGroup, refusal } from './leading.ts';

/**
 * Status '0' is waiting, '1' accepted, '2' rejected or ended with the circle.
 */
interface Application extends PersonRow {
  id: number;
  group_id: number;
  answers: string;
  status: '0' | '1' | '2';
  applied_at: number;
}

export const applicationHandlers = {
  'community/group/get_join_apply': (query, call) => {
    const { id: group_id } = ledGroup(call, query.group_id);
    // An empty status matches all applications. The comparison status <> '0' is 0 for waiting
    // ones, so they come first, then the newest.
    const ids = pageOf(call, 'applications', query, () =>
      call.db
        .all<{ id: number }>(
          `SELECT id FROM group_applications WHERE group_id = ?1 AND ?2 IN ('', status)
           ORDER BY status <> '0', applied_at DESC, id DESC`,
          group_id,
          query.status,
        )
        .map(({ id }) => id),
    );
    // Only this page's ids are loaded. SQL promises no order for them, so inOrder puts the rows
    // back into the order of the ids.
    const rows = call.db.all<Application>(
      `SELECT a.id, a.answers, a.status, a.applied_at, ${personColumns}
       FROM group_applications a JOIN users u USING (uid) WHERE a.id IN (SELECT value FROM json_each(?))`,
      JSON.stringify(ids),
    );
    return inOrder(ids, rows, ({ id }) => id).map((row) => ({
      ...personOf(row),
      id: String(row.id),
      create_time: String(row.applied_at),
      status: row.status,
      qa: JSON.parse(row.answers) as { question: string; answer: string }[],
    }));
  },

  /** The same decision once more changes nothing: the first answer may have got lost. */
  'community/group/manage_join_apply': ({ join_apply_id, status }, call) => {
    const { db, now } = call;
    const user = call.user();
    const application = db.get<Application>('SELECT * FROM group_applications WHERE id = ?', join_apply_id);
    if (!application) throw new Refusal(['申请不存在', '申請不存在', "This application doesn't exist"]);
    // The request names just the application, so the right to decide is checked against the circle
    // the application belongs to.
    const circle = ledGroup(call, application.group_id);
    const { uid } = application;
    // This has to come before the next check: accepting twice gives null, while rejecting after
    // accepting is refused.
    if (application.status === status) return null;
    if (application.status !== '0')
      throw new Refusal(['这个申请已经处理过了', '這個申請已經處理過了', 'This request has already been handled']);
    // Room is checked at the decision, since the circle may have filled up while the application
    // waited. The owner is told, even if an admin is deciding.
    if (status === '1' && !hasRoom(db, circle)) {
      const full = { type: '8', audit_type: circleEvents.full } as const;
      notify(call, { ...full, to: circle.uid, from: user, group_id: circle.id });
      throw refusal('圈子已经满员', '圈子已經滿員', 'This group is full');
    }
    if (status === '1') letIn(call, circle, uid);
    else {
      // The applicant sees the owner as the sender, whoever rejected him. The transaction keeps
      // status and notice together.
      db.transaction(() => {
        db.run(`UPDATE group_applications SET status = '2', decided_at = ? WHERE id = ?`, now, join_apply_id);
        notify(call, { type: 'group_join_apply_reject', to: uid, from: circle.uid, group_id: circle.id });
      });
    }
    return null;
  },
} satisfies Partial<HandlersOf<typeof groupManage>>;
