import { inject } from '@angular/core';
import type { BodyOf } from '../../../../../../contract';
import { Paying } from '../../../../components/paying/paying';
import { MembershipChanges } from '../../../../service/groups/membership-changes';
import { HttpService } from '../../../../service/http.service';
import { SingleRecord } from '../../../../utils/single-record';

type Body = BodyOf<'community/group/apply_add'>;
type Circle = Omit<Body, 'request_id' | 'password' | 'questions'> & { questions: readonly string[] };

/** Sends a new circle, which takes its pledge: with the password, and however often one taps, once. */
export class NewCircle {
  private readonly changes = inject(MembershipChanges);
  private readonly http = inject(HttpService);
  private readonly terms = new SingleRecord(() => this.http.post('?route=community/group/check_group_condition', {}));

  readonly paying = new Paying();

  constructor() {
    this.terms.load();
  }

  /** Gold coins; undefined until the server has said so. */
  pledge(isPaid: boolean): string | undefined {
    const terms = this.terms.record();
    return isPaid ? terms?.pay_pledge : terms?.free_pledge;
  }

  /** Completes with whether it stands. `work` names it, also while its words change after a lost answer. */
  async send(circle: Circle, work: string): Promise<boolean> {
    const pledge = this.pledge(circle.pay_type === '1');
    if (!pledge) {
      this.terms.load();
      return false;
    }
    const answer = await this.paying.pay({
      what: work,
      coins: Number(pledge),
      withPassword: true,
      send: (request_id, password) =>
        this.http.post('?route=community/group/apply_add', {
          ...circle,
          questions: [...circle.questions],
          password,
          request_id,
        }),
      done: 'community.resMsg.createdSuccessfully',
    });
    // The reader's own lists begin anew. The circle has no id here yet.
    if (answer || this.paying.wasDone) this.changes.next({ id: '', isMember: true, isClosed: false, isNews: false });
    return !!answer;
  }
}
