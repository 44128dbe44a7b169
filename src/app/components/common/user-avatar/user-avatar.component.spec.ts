import { TestBed } from '@angular/core/testing';
import { UserAvatarComponent } from './user-avatar.component';

it('shows a face, its frame and its badge only where there are some', async () => {
  const avatar = TestBed.createComponent(UserAvatarComponent);
  const shown = async (inputs: object) => {
    for (const [name, value] of Object.entries(inputs)) avatar.componentRef.setInput(name, value);
    await avatar.whenStable();
    const images = (avatar.nativeElement as HTMLElement).querySelectorAll('img');
    return [...images].map((image) => image.className);
  };
  expect(await shown({ avatar: '0', avatarFrame: '0', qualification: 'nothing of ours' })).toEqual(['head']);
  expect(await shown({ avatarFrame: '/f.svg', qualification: 'economist' })).toEqual(['head', 'frame', 'badge']);
  const face = () => (avatar.nativeElement as HTMLElement).querySelector<HTMLImageElement>('.head');
  await shown({ avatar: '/gone.png' });
  expect(face()?.src).toContain('/gone.png');
  face()?.dispatchEvent(new Event('error'));
  await avatar.whenStable();
  expect(face()?.src, 'the default one').not.toContain('/gone.png');

  await shown({ forceToRefresh: true, width: 64, height: 64 });
  const [head, frame] = (avatar.nativeElement as HTMLElement).querySelectorAll('img');
  expect((avatar.nativeElement as HTMLElement).style.getPropertyValue('--s')).toBe('64px');
  expect([head?.crossOrigin, frame?.crossOrigin, frame?.src.includes('vtt=')]).toEqual([
    'anonymous',
    'anonymous',
    true,
  ]);
});
