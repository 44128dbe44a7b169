import { inject, Injectable } from '@angular/core';
import { catchError, concatMap, defer, EMPTY, type Observable, Subject, tap } from 'rxjs';
import type { ApiResponse, Flag } from '../../../../contract/define';
import { HttpService } from '../http.service';
import { Circles } from './circles';

/** What a reader sets for himself in a circle. All who show it hear of it once the server knows. */
@Injectable({ providedIn: 'root' })
export class CircleSwitches {
  private readonly circles = inject(Circles);
  private readonly http = inject(HttpService);
  private readonly flips = new Subject<Observable<unknown>>();
  /** How each switch was left. */
  private readonly wishes = new Map<string, Flag>();

  constructor() {
    // One after the other, or the server could end with an earlier one.
    this.flips.pipe(concatMap((flip) => flip.pipe(catchError(() => EMPTY)))).subscribe();
  }

  /** In the reader's own lists. */
  pin(id: string, isPinned: boolean, type: string): void {
    const request = { group_id: id, status: isPinned ? '1' : '2', type } as const;
    this.flip(id, 'top', isPinned, this.http.post('?route=community/group/top_group', request));
  }

  acceptNotice(id: string, isAccepted: boolean): void {
    const request = { group_id: id, accept_notice: isAccepted ? '1' : '0' } as const;
    this.flip(id, 'accept_notice', isAccepted, this.http.post('?route=community/group/accept_notice', request));
  }

  /** Once the server knows how the reader has left them. */
  afterAll(react: () => void): void {
    this.flips.next(defer(() => (react(), EMPTY)));
  }

  private flip(id: string, name: 'top' | 'accept_notice', isOn: boolean, request: Observable<ApiResponse>): void {
    const [switched, value] = [`${name} ${id}`, isOn ? '1' : '0'] as const;
    this.wishes.set(switched, value);
    const settle = ({ errcode }: ApiResponse) => {
      if (errcode === '0' && this.wishes.get(switched) === value) this.circles.set(id, { [name]: value });
    };
    this.flips.next(request.pipe(tap(settle)));
  }
}
