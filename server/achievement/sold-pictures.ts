/*
 * Sends the full drawing of an illustration from the shop. The path is looked up among the goods,
 * the first of the item's images leads to the drawing, and the answer tells the caller whether a
 * picture was sent.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { wholeOf } from '../files/drawings.ts';
import { sendPicture } from '../files/pictures.ts';

/** An illustration of the shop, at the address that its buyers learn. */
export async function sendSoldPicture(
  { db }: World,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  // False means that nothing has been written to the response.
  if (!address.pathname.includes('/sold/')) return false;
  const goods = db.get<{ images: string }>('SELECT images FROM goods WHERE illustration = ?', address.pathname);
  const [preview = ''] = JSON.parse(goods?.images ?? '[]') as string[];
  const drawing = wholeOf(preview);
  if (!drawing) return false;
  await sendPicture(request, response, address, () => Buffer.from(drawing));
  return true;
}
