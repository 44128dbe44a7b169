import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { TopNotificationComponent } from './top-notification.component';

it('shows the words and faces of a message, and loads no picture that it names', () => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CommonService, useValue: { gotoDetail: vi.fn(), judgeDeviceType: () => ({ isAndroid: false }) } },
    ],
  });
  const banners = TestBed.createComponent(TopNotificationComponent);
  const shown = (content: string) => {
    const message = { chats_id: '1', content, addtime: '1798759000', mzqheadimg: '' };
    TestBed.inject(EventService).setChatMsg({ action: 'wchat-new-message', msg_data: message });
    banners.detectChanges();
    return (banners.nativeElement as HTMLElement).querySelector('small') as HTMLElement;
  };
  const text = shown('R&amp;D &lt;b&gt;[3]<img src="https://elsewhere.example/spy.gif">');
  expect(text.textContent.trim()).toBe('R&D <b>');
  expect([...text.querySelectorAll('img')].map((image) => new URL(image.src).pathname)).toEqual(['/face/3.gif']);
  expect(shown('<img src="https://elsewhere.example/spy.gif">').textContent).toContain('chat.text.image');
});
