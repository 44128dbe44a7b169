import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';
import { ProfileSaving } from './profile-saving';

@Component({ template: '' })
class DialogComponent {
  readonly saving = new ProfileSaving();
}

function open() {
  const answers: Subject<{ errcode: string }>[] = [];
  const post = () => {
    const answer = new Subject<{ errcode: string }>();
    answers.push(answer);
    return answer;
  };
  const common = { closeModal: vi.fn(), openSuccessToast: vi.fn(), getLangByPath: String };
  const ucenter = { getUserdata: vi.fn(() => Promise.resolve()) };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: common },
      { provide: UcenterService, useValue: ucenter },
    ],
  });
  const dialog = TestBed.createComponent(DialogComponent);
  return { answers, common, ucenter, dialog, saving: dialog.componentInstance.saving };
}

it('stays open until the server has the value, and asks for it once at a time', async () => {
  const { answers, common, saving } = open();
  const save = () => saving.save({ mood: '慢慢来' }, '慢慢来');
  const [lost] = [save(), save()];
  answers[0]?.error(new Error('no answer'));
  expect(await lost).toBe(false);
  const refused = save();
  answers[1]?.next({ errcode: '1' });
  expect(await refused).toBe(false);
  expect(common.closeModal).not.toHaveBeenCalled();

  const saved = save();
  answers[2]?.next({ errcode: '0' });
  expect(await saved).toBe(true);
  expect(common.closeModal).toHaveBeenCalledExactlyOnceWith('慢慢来');
  expect(answers).toHaveLength(3);
});

it('closes no other dialog when its own was closed before the answer, but renews the record', async () => {
  const { answers, common, ucenter, dialog, saving } = open();
  const saved = saving.save({ mood: '慢慢来' }, '慢慢来');
  dialog.destroy();
  answers[0]?.next({ errcode: '0' });
  await saved;
  expect(common.closeModal).not.toHaveBeenCalled();
  expect(ucenter.getUserdata).toHaveBeenCalledOnce();
});
