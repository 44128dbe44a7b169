import { TestBed } from '@angular/core/testing';
import { NEVER, of, throwError } from 'rxjs';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';
import { storage } from '../../utils/storage';
import { Paying } from './paying';

const send = vi.fn();
const openErrToast = vi.fn();
const openAlertPassword = vi.fn();
const fetchUserdata = vi.fn();
const dialog = () => TestBed.runInInjectionContext(() => new Paying());
const tip = (coins: number) => ({ what: 'tip 12', coins, send, done: 'done' });
const paid = of({ errcode: '0', msg: '', data: null });
const ids = () => send.mock.calls.map(([id]) => id as string);

beforeEach(() => {
  vi.resetAllMocks();
  localStorage.clear();
  const common = { openErrToast, openAlertPassword, openSuccessToast: vi.fn(), getLangByPath: (key: string) => key };
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonService, useValue: common },
      { provide: HttpService, useValue: { getUserinfo: () => ({ dianquan: '100.50' }) } },
      { provide: UcenterService, useValue: { updateUserinfo: vi.fn(), fetchUserdata } },
    ],
  });
});

it('pays what the balance allows, one payment at a time', async () => {
  const paying = dialog();
  fetchUserdata.mockResolvedValueOnce({ dianquan: '100.50' });
  expect(await paying.pay(tip(101))).toBeUndefined();
  expect([send.mock.calls.length, openErrToast.mock.calls]).toEqual([0, [['modal.tips.balanceLow']]]);
  send.mockReturnValue(NEVER);
  // Some have come meanwhile.
  fetchUserdata.mockResolvedValue({ dianquan: '200' });
  void paying.pay(tip(101));
  void paying.pay(tip(101));
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
  void paying.pay(tip(100));
  expect(send).toHaveBeenCalledOnce();
});

it('takes nothing any more from who has left while it looked how many coins he has', async () => {
  let found: (user: { dianquan: string }) => void = () => undefined;
  fetchUserdata.mockReturnValueOnce(new Promise((resolve) => (found = resolve)));
  const paying = dialog();
  const paid = paying.pay(tip(101));
  expect(paying.isSending()).toBe(true);
  TestBed.resetTestingModule();
  found({ dianquan: '200' });
  expect(await paid).toBeUndefined();
  expect(send).not.toHaveBeenCalled();
});

it('repeats an unanswered payment under its id, also from a new dialog, until the server has answered', async () => {
  send.mockReturnValueOnce(throwError(() => new Error('no answer')));
  const paying = dialog();
  await paying.pay(tip(10));
  // The pages beneath ask for their figures: it may be paid.
  expect(storage.read('purse_changed')).not.toBe('');
  send.mockReturnValueOnce(of({ errcode: '00098', msg: '', data: null }));
  await paying.pay(tip(10));
  expect(paying.isFixed()).toBe(true);
  send.mockReturnValue(paid);
  expect(await dialog().pay(tip(10))).toBeDefined();
  await dialog().pay(tip(10));
  const [lost, expired, repeated, next] = ids();
  expect([expired, repeated]).toEqual([lost, lost]);
  expect(next).not.toBe(lost);
});

it('sends the typed password, and nothing when the prompt is left', async () => {
  send.mockReturnValue(paid);
  const purchase = { ...tip(10), withPassword: true };
  openAlertPassword.mockImplementationOnce((_message, _confirmed, cancelled: () => void) => cancelled());
  await dialog().pay(purchase);
  expect(send).not.toHaveBeenCalled();
  openAlertPassword.mockImplementationOnce((_message, confirmed: (password: string) => void) => confirmed('secret'));
  await dialog().pay(purchase);
  expect(send).toHaveBeenCalledWith(expect.any(String), 'secret');
  expect(JSON.stringify(localStorage)).not.toContain('secret');
});

it('knows of the last payment alone that there were too few coins', async () => {
  const paying = dialog();
  send.mockReturnValueOnce(of({ errcode: '05', msg: '', data: null }));
  await paying.pay(tip(10));
  expect(paying.lacksCoins).toBe(true);
  openAlertPassword.mockImplementationOnce((_message, _confirmed, cancelled: () => void) => cancelled());
  await paying.pay({ ...tip(10), withPassword: true });
  expect(paying.lacksCoins).toBe(false);
});
