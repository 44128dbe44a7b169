import { Injectable } from '@angular/core';
import { storedLanguage } from '../utils/language';
import { getNewsSocketUrl } from '../utils/utils';
import { LiveSocket } from './live-socket';

/** Flash news and calendar data. Connects when a page first asks for it. */
@Injectable({ providedIn: 'root' })
export class NewsSocket extends LiveSocket {
  constructor() {
    super(getNewsSocketUrl());
    // News go to who has joined, and every connection joins anew.
    this.on('connection', () => this.emit('join', { lang: storedLanguage() }));
  }
}
