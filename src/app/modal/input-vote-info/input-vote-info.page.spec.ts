import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { InputVoteInfoPage } from './input-vote-info.page';

it.each([
  [
    ['涨', '', '跌'],
    ['涨', '跌'],
  ],
  [
    ['涨', '涨 '],
    ['涨', '涨 '],
  ],
  [['涨', '  '], 'modal.tips.voteOptionMoreThan2'],
  [['涨', '涨'], 'modal.tips.haveSameItem'],
  [
    ['一', '二', '三', '四', '五'],
    ['一', '二', '三', '四'],
  ],
])('%j become %j', (vote_option, answer) => {
  const openErrToast = vi.fn();
  const closeModal = vi.fn();
  const common = { openErrToast, closeModal, getLangByPath: (key: string) => key };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CommonService, useValue: common }],
  });
  TestBed.overrideComponent(InputVoteInfoPage, { set: { template: '', imports: [] } });
  const fixture = TestBed.createComponent(InputVoteInfoPage);
  fixture.componentRef.setInput('vote_title', '收涨吗');
  fixture.componentRef.setInput('vote_option', vote_option);
  (fixture.componentInstance as unknown as { confirm: () => void }).confirm();
  if (typeof answer === 'string') expect(openErrToast).toHaveBeenCalledWith(answer);
  else expect(closeModal).toHaveBeenCalledWith({ vote_title: '收涨吗', vote_option: answer });
});
