import { type Flag, id, operation, optionalId, requestId, text, textUpTo } from '../define.ts';

/** Where parcels go. */
export interface ShippingAddress {
  id: string;
  consignee: string;
  area_code: string;
  phone: string;
  /** The area's name as it was chosen. */
  region: string;
  /** Only of the area "+86". */
  province: string;
  city: string;
  district: string;
  address: string;
  zip: string;
  is_default: Flag;
  /** Agreed to the certification that Taiwan's customs want. */
  is_ez_way: Flag;
}

export const address = {
  'members/address/get_address': operation<ShippingAddress[]>()({}),
  /** A new one, or with `id` what has changed of a known one; gives it as it's kept. */
  'members/address/save_address': operation<ShippingAddress>()({
    id: optionalId,
    consignee: textUpTo(60).optional(),
    area_code: text.optional(),
    phone: text.optional(),
    region: textUpTo(60).optional(),
    province: text.optional(),
    city: text.optional(),
    district: text.optional(),
    address: textUpTo(200).optional(),
    zip: text.optional(),
    is_default: text.optional(),
    is_ez_way: text.optional(),
    request_id: requestId,
  }),
  'members/address/del_user_address': operation<null>()({ id }),
};
