import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { CommonService } from '../../../service/common.service';
import { PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { ListStateComponent } from './list-state.component';

const [again, back] = ['common.button.retry', 'common.button.back'];

it.each([
  ['a list', '99', again],
  ['a list', '00098', again],
  ['a list', '01', back],
  ['a record', '99', again],
  ['a record', '00098', again],
  ['a record', '01', back],
])('of %s says why after %s, and leads on: all but a refusal may pass', (what, errcode, way) => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CommonService, useValue: {} }],
  });
  const answer = of({ errcode, msg: 'the reason', data: null });
  const list = TestBed.runInInjectionContext(() => {
    if (what === 'a record') return new SingleRecord(() => answer);
    return new PagedList<string>({ idOf: (row) => row, load: () => answer });
  });
  if (list instanceof SingleRecord) list.load();
  else list.start();
  const state = TestBed.createComponent(ListStateComponent);
  state.componentRef.setInput('list', list);
  state.detectChanges();
  const { textContent } = state.nativeElement as HTMLElement;
  expect(textContent).toContain('the reason');
  expect([again, back].filter((label) => textContent.includes(label))).toEqual([way]);
});
