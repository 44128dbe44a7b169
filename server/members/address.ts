import type { z } from 'zod';
import type { address, ShippingAddress } from '../../contract/members/address.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { once } from '../base/once.ts';
import { type Message, Refusal } from '../base/refusal.ts';

type Asked = Omit<z.output<(typeof address)['members/address/save_address']['body']>, 'request_id'>;
type Whole = Omit<ShippingAddress, 'id'>;

const areas = ['+86', '+852', '+853', '+886'];
const most = 50;

export const addressHandlers: HandlersOf<typeof address> = {
  'members/address/get_address': (_body, call) => addressesOf(call),

  'members/address/save_address': ({ request_id, ...asked }, call) => {
    const typed = Object.fromEntries(
      Object.entries(asked)
        .filter(([, value]) => value !== undefined)
        .map(([member, value]) => [member, typeof value === 'string' ? value.trim() : value]),
    ) as unknown as Asked;
    const make = () => save(call, typed);
    const isThere = (id: number) => addressesOf(call).some((one) => one.id === String(id));
    const id = typed.id ? make() : once(call, 'address', request_id, make, { terms: typed, isThere }).id;
    return addressesOf(call).find((one) => one.id === String(id)) ?? null;
  },

  'members/address/del_user_address': ({ id }, call) => {
    call.db.run('DELETE FROM addresses WHERE id = ? AND uid = ?', id, call.user());
    return null;
  },
};

const addressesOf = (call: Call): ShippingAddress[] =>
  call.db.all<ShippingAddress & object>(
    `SELECT CAST(id AS TEXT) AS id, consignee, area_code, phone, region, province, city, district, address, zip,
       is_default, is_ez_way FROM addresses WHERE uid = ? ORDER BY is_default DESC, addresses.id DESC`,
    call.user(),
  );

function refuseIf(isUnfit: boolean, texts: Message): void {
  if (isUnfit) throw new Refusal(texts);
}

function refuseIncomplete({ consignee, area_code, phone, address, province, city, district, is_ez_way }: Whole): void {
  const isMainland = area_code === '+86';
  const isPhone = isMainland ? /^1\d{10}$/ : /^\d{5,15}$/;
  refuseIf(!consignee, ['请输入收货人姓名', '請輸入收貨人姓名', "Enter the recipient's name"]);
  refuseIf(!areas.includes(area_code), ['请选择地区', '請選擇地區', 'Choose a region']);
  refuseIf(!isPhone.test(phone), ['请输入正确的手机号', '請輸入正確的手機號碼', 'Please enter a valid phone number']);
  refuseIf(isMainland && !(province && city && district), [
    '请选择省市区',
    '請選擇省市區',
    'Choose province, city and district',
  ]);
  refuseIf(!address, ['请输入详细地址', '請輸入詳細地址', 'Enter street and house']);
  refuseIf(area_code === '+886' && is_ez_way !== '1', [
    '请先同意 EZ WAY 认证',
    '請先同意 EZ WAY 認證',
    'Please agree to the EZ WAY certification',
  ]);
}

const nothing: Whole = {
  consignee: '',
  area_code: '',
  phone: '',
  region: '',
  province: '',
  city: '',
  district: '',
  address: '',
  zip: '',
  is_default: '0',
  is_ez_way: '0',
};

/** There is one default address at most. Gives the id of the address. */
function save(call: Call, { id, ...asked }: Asked): number {
  const { db } = call;
  const uid = call.user();
  const known = addressesOf(call).find((one) => one.id === String(id));
  refuseIf(!!id && !known, ['地址不存在', '地址不存在', "This address doesn't exist"]);
  const whole = { ...(known ?? nothing), ...asked } as Whole;
  refuseIncomplete(whole);
  const isMainland = whole.area_code === '+86';
  const row = {
    ...whole,
    ...(!isMainland && { province: '', city: '', district: '' }),
    is_default: whole.is_default === '1' ? '1' : '0',
    is_ez_way: whole.is_ez_way === '1' ? '1' : '0',
  };
  return db.transaction(() => {
    if (row.is_default === '1') db.run(`UPDATE addresses SET is_default = '0' WHERE uid = ?`, uid);
    if (!id) {
      const isFull = db.count('SELECT COUNT(*) FROM addresses WHERE uid = ?', uid) >= most;
      refuseIf(isFull, [
        '地址太多了，请先删除一些',
        '地址太多了，請先刪除一些',
        'Too many addresses. Please delete some first.',
      ]);
      return db.insert('addresses', { ...row, uid });
    }
    db.update('addresses', id, row);
    return id;
  });
}
