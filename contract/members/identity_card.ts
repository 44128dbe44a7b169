import type { Flag } from '../define.ts';
import { operation, text } from '../define.ts';

/** What could be read on the photos of an identity card; "" for what couldn't. */
export interface CardReading {
  name: string;
  nationality: string;
  id_number: string;
}

export interface IdentityCard extends CardReading {
  /** "1": new photos are needed for a face check. */
  status_time: Flag;
  /** Addresses that end after ten minutes; "" once the photos are gone. */
  face_image: string;
  back_image: string;
}

export const identityCard = {
  /** Empty for who has shown none. */
  'members/userinfo/get_identity_card': operation<IdentityCard>()({}),
  /** What the user has checked and corrected. */
  'members/userinfo/edit_identity_card': operation<null>()({ name: text, nationality: text, id_number: text }),
};
