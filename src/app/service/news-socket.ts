import { effect, inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import type { NewsActions, NewsQuestions } from '../../../contract/news/questions';
import { storedLanguage } from '../utils/language';
import { isAskedQuietly } from '../utils/quietly';
import { shownLanguage } from '../utils/shown-language';
import { getNewsSocketUrl } from '../utils/utils';
import { CommonService } from './common.service';
import { LiveSocket } from './live-socket';
import { QuestionLine } from './question-line';

type Name = keyof NewsQuestions;
type Answer<Asked extends Name> = ApiResponse<NewsQuestions[Asked]['row'][]>;

/**
 * Flash news, calendar and chart patterns. Connects when somebody first asks for it; from then on news are pushed.
 *   load: (page) => this.news.load('get_news_flash', { page, pageSize: 30 }),
 *   this.listen(this.news.heard('new_news_flash'), (item) => …);
 */
@Injectable({ providedIn: 'root' })
export class NewsSocket extends LiveSocket {
  private readonly common = inject(CommonService);
  private readonly lines = new Map<Name, QuestionLine<unknown, unknown>>();
  private isConnected = false;

  constructor() {
    super(getNewsSocketUrl());
    this.on('connect', () => {
      this.isConnected = true;
      for (const line of this.lines.values()) line.connect();
    });
    this.on('disconnect', () => {
      this.isConnected = false;
      for (const line of this.lines.values()) line.disconnect();
    });
    // News go to who has joined, in his language, and every connection joins anew.
    const join = () => this.emit('join', { lang: storedLanguage() });
    this.on('connection', join);
    effect(() => {
      shownLanguage();
      if (this.isConnected) join();
    });
  }

  /** For lists that a reader looks at: he is told when there is no answer, as he is by the API. */
  load<Asked extends Name>(name: Asked, asked: NewsQuestions[Asked]['asked']): Observable<Answer<Asked>> {
    if (isAskedQuietly()) return this.ask(name, asked);
    const tell = () => this.common.openErrToast(this.common.getLangByPath('community.text.net_error'));
    return this.ask(name, asked).pipe(tap({ error: tell }));
  }

  /** Answers like the API, so that a `PagedList` can load from here. */
  ask<Asked extends Name>(name: Asked, asked: NewsQuestions[Asked]['asked']): Observable<Answer<Asked>> {
    return this.lineOf(name)
      .ask(asked)
      .pipe(map((rows) => ({ errcode: '0', msg: '', data: rows as NewsQuestions[Asked]['row'][] })));
  }

  /** What the server says by itself: "new_news_flash", and "connection" on every connection. */
  heard<Action extends keyof NewsActions>(action: Action): Observable<NewsActions[Action]> {
    return this.messages(action);
  }

  private lineOf(name: Name): QuestionLine<unknown, unknown> {
    const known = this.lines.get(name);
    if (known) return known;
    const line = new QuestionLine<unknown, unknown>((asked) => this.emit(name, asked));
    this.lines.set(name, line);
    this.on(name, (answer: unknown) => line.answer(answer));
    if (this.isConnected) line.connect();
    return line;
  }
}
