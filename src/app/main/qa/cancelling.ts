/*
 * Sends the deletion of one question after a confirmation, and from the callback of that sending
 * raises a `question-del` event, shows a toast and goes back.
 */
import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { Leaving } from '../../service/leaving';
import { Sending } from '../../service/sending';

/** Takes back one's own question, after asking. Its page closes, and all lists hear of it. */
export class Cancelling {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly sending = new Sending();
  readonly isSending = this.sending.isOn.asReadonly();

  start(id: string): void {
    // Nothing here resumes after the login page: the question has to be taken back anew.
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    this.common.openConfirm(this.common.getLangByPath('qa.label.sureCancelAsk'), () =>
      this.sending.run(this.http.post('?route=qa/question/do_delete', { id }), () => {
        // The event carries the question's id as `aid`, and goes out before `goBack`, while this
        // page is still the one in front.
        this.events.setQaEvent({ code: '0', msg: 'success', type: 'question-del', aid: id });
        this.common.openSuccessToast(this.common.getLangByPath('qa.label.operationSuccessful'));
        this.leaving.goBack();
      }),
    );
  }
}
