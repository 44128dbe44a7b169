import type { Qualification } from '../../../../../contract/members/creator_auth';

interface State {
  /** Key. */
  label: string;
  look: 'wait' | 'no' | '';
}

/** What stands on a qualification; one that is approved needs no words. */
export const stateOf: Record<Qualification['status'], State | undefined> = {
  '0': { label: 'authen.qualification.status_approving', look: 'wait' },
  '1': undefined,
  '2': { label: 'authen.qualification.status_reject', look: 'no' },
  '3': { label: 'authen.qualification.status_expired', look: '' },
  '4': { label: 'authen.qualification.status_supplementary_material', look: 'wait' },
};

/** Of the record, in their order; empty places are none. */
export const furtherPictures = ({ img1, img2, img3, img4, img5 }: Qualification): string[] =>
  [img1, img2, img3, img4, img5].filter(Boolean);
