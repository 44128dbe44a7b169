import type { Call } from '../call.ts';

/** After a purchase: the buyer's other phones show what is his now, and stop asking for its price. */
export const tellOtherPhones = ({ sockets, viewer = 0, installId }: Call): void =>
  sockets.send(viewer, { action: 'purse-changed', install_id: installId });
