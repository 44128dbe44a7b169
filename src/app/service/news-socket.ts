import { Injectable } from '@angular/core';
import { getNewsSocketUrl } from '../utils/utils';
import { LiveSocket } from './live-socket';

/** Flash news and calendar data. Connects when a page first asks for it. */
@Injectable({ providedIn: 'root' })
export class NewsSocket extends LiveSocket {
  constructor() {
    super(getNewsSocketUrl());
  }
}
