import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

export interface MembershipChange {
  /** Of the circle. */
  id: string;
  isMember: boolean;
  /** Only its members read its posts. */
  isClosed: boolean;
  /** The server has told: somebody else did it, or the reader elsewhere. */
  isNews: boolean;
}

/** Tells open lists that the reader has come into a circle or left it, wherever that was learned. */
@Injectable({ providedIn: 'root' })
export class MembershipChanges extends Subject<MembershipChange> {}
