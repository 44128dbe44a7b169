import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Observable, Subject } from 'rxjs';
import type { Person } from '../../../../contract/members/person';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { SharePort } from '../../service/platform/share.port';
import { watch } from '../../service/shared-records';
import { FollowButtonComponent } from './follow-button.component';
import { People } from './people';
import { upToDate } from '../../utils/up-to-date';

/** One person who stands in two lists. */
@Component({
  imports: [FollowButtonComponent],
  template: `
    @for (place of ['list', 'home']; track place) {
      <app-follow-button [user]="user()" [isFollowed]="user().attention_to === '1'" />
    }
  `,
})
class ListsComponent {
  private readonly record = inject(People).takeOne({ uid: '7', fans: '12', attention_to: '0' } as unknown as Person);
  readonly user = watch(signal(this.record));
}

it('changes its label at once, goes back when that failed, and agrees with all others when it worked', async () => {
  const answers: Subject<unknown>[] = [];
  const post = () => {
    const answer = new Subject();
    answers.push(answer);
    return answer;
  };
  const common = { openSuccessToast: vi.fn(), getLangByPath: String };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: HttpService, useValue: { post, getToken: () => 'mine' } },
      { provide: CommonService, useValue: common },
      { provide: SharePort, useValue: {} },
    ],
  });
  const lists = TestBed.createComponent(ListsComponent);
  const buttons = () => [...(lists.nativeElement as HTMLElement).querySelectorAll('button')];
  const pressed = async () => {
    // The button hears of the answer a few steps later.
    await new Promise((resolve) => setTimeout(resolve));
    await lists.whenStable();
    return buttons().map((button) => button.getAttribute('aria-pressed'));
  };
  await lists.whenStable();

  buttons()[0]?.click();
  expect(await pressed()).toEqual(['true', 'false']);
  answers[0]?.error(new Error('no answer'));
  expect(await pressed()).toEqual(['false', 'false']);

  buttons()[0]?.click();
  answers[1]?.next({ errcode: '0' });
  answers[1]?.complete();
  expect(await pressed()).toEqual(['true', 'true']);
  expect(lists.componentInstance.user().fans).toBe('13');
});

it('asks again for people when somebody was followed before the answer came', () => {
  const answers: Subject<{ data: string }>[] = [];
  const request = new Observable<{ data: string }>((reader) => {
    answers.push(new Subject());
    return answers.at(-1)?.subscribe(reader);
  });
  const shown = vi.fn();
  TestBed.inject(People);
  request.pipe(upToDate()).subscribe(({ data }) => void shown(data));
  TestBed.inject(EventService).setAttention({ code: '0', method: 'attention', uid: '7' });
  answers[0]?.next({ data: 'not followed' });
  expect(shown).not.toHaveBeenCalled();
  answers[1]?.next({ data: 'followed' });
  expect(shown.mock.calls).toEqual([['followed']]);
});
