import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ReportWriting } from './report-writing';

const post = vi.fn();

function open(target_id: string): ReportWriting {
  const writing = TestBed.runInInjectionContext(() => new ReportWriting());
  writing.begin({ target: '4', target_id });
  return writing;
}

it('keeps a half-written report until it has arrived, and sends it again under the same id', async () => {
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: { openSuccessToast: vi.fn(), getLangByPath: (key: string) => key } },
    ],
  });
  const picture = { url: '/a.jpg', filename: 'a', extname: 'jpg' };
  const first = open('7');
  first.content.set('每小时发一次同样的链接');
  first.pictures.restore([{ type: 'success', ...picture }]);
  TestBed.tick();
  post.mockReturnValueOnce(throwError(() => new Error('no answer')));
  expect(await first.send('6')).toBe(false);

  expect(open('8').content()).toBe('');
  const later = open('7');
  expect([later.content(), later.pictures.attachments()]).toEqual(['每小时发一次同样的链接', [picture]]);
  post.mockReturnValueOnce(of({ errcode: '0', data: null }));
  expect(await later.send('6')).toBe(true);
  const [lost, repeated] = post.mock.calls.map(([, body]) => (body as { request_id: string }).request_id);
  expect(repeated).toBe(lost);
  expect(open('7').content()).toBe('');
});
