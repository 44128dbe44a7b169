import { Injectable } from '@angular/core';
import { getKlineSocketUrl } from '../utils/utils';
import { LiveSocket } from './live-socket';

/** Market bars. Connects when a chart first asks for it. */
@Injectable({ providedIn: 'root' })
export class KlineSocket extends LiveSocket {
  constructor() {
    super(getKlineSocketUrl());
  }
}
