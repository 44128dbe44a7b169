import type { Bought } from '../../../contract/sockets/main.ts';
import type { Call } from '../call.ts';

/** After a purchase: the buyer's other phones show what is his now, and stop asking for its price. */
export const tellOtherPhones = ({ sockets, viewer = 0, installId }: Call, kind: Bought['kind'], id: number): void =>
  sockets.send(viewer, { action: 'purse-changed', install_id: installId, kind, id: String(id) });
