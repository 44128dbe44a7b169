import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { RangedFigures } from '../utils/ranged-figures';
import { ifSignedIn } from './own-record';
import { whenOwnerLeaves } from './user-changes';

/** Figures of the reader's own: guests have none, and the next user finds his. */
export function ownFigures<Data>(request: (range: number) => Observable<ApiResponse<Data>>): RangedFigures<Data> {
  const figures = new RangedFigures<Data>((range) => ifSignedIn(() => request(range)));
  figures.isForOwner = true;
  whenOwnerLeaves(() => figures.renew());
  return figures;
}
