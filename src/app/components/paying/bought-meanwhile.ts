import { movedElsewhere } from '../../service/purse-changes';
import { listening } from '../../utils/listening';

/**
 * For a dialog or a page that asks for the price of one thing: another phone of the reader has just paid it, so there is
 * nothing left to ask. `reason` is that of the coins that have moved.
 *   whenBoughtMeanwhile('course', this.id, () => this.paying.close({ errcode: '0' }));
 */
export function whenBoughtMeanwhile(reason: string, subject: () => string | undefined, react: () => void): void {
  listening()(movedElsewhere, (move) => move.reason === reason && move.subject === subject() && react());
}
