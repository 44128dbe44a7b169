import { type Flag, id, operation, requestId, text } from '../define.ts';

export interface ExchangeRate {
  /** "usa_rmb" or "usa_hk": what one dollar is in yuan, and in Hong Kong dollars. */
  item_name: string;
  item_value: string;
}

export interface PayChannel {
  payid: string;
  cn_name: string;
  notice_text: string;
}

/** What the owner of a circle has left with the house. */
export interface Pledge {
  id: string;
  group_id: string;
  name: string;
  value: string;
  addtime: string;
  is_returned: Flag;
}

export const deposit = {
  'members/deposit/huilv': operation<ExchangeRate[]>()({}),
  'members/deposit/get_channels': operation<PayChannel[]>()({}),
  /** Gold coins to buy. The payment page opens outside the client. */
  'members/deposit/recharge': operation<{ id: string; pay_url: string }>()({
    value: text,
    payid: text,
    request_id: requestId,
  }),
  /** "1" waits, "2" the coins are there, "3" it wasn't paid. */
  'members/deposit/get_recharge': operation<{ status: '1' | '2' | '3' }>()({ id }),
  'members/deposit/get_pledges': operation<Pledge[]>()({}),
};
