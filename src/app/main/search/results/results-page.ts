import { computed, Directive, inject, input, type InputSignal, type OnInit, type Signal, signal } from '@angular/core';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';
import type { ListState } from '../../../utils/paged-list';
import { setHistory } from '../history';

interface Searched {
  state: Signal<ListState>;
  start: (options?: { clear: boolean }) => void;
}

/** One slide of the search: it asks for a word when the box means this slide, and keeps the results until the next. */
@Directive()
export abstract class ResultsPage implements OnInit {
  private readonly eventService = inject(EventService);
  private readonly listen = listening();

  /** Its slide. */
  abstract readonly pageIndex: InputSignal<number>;
  /** What the box holds now; "" where the page stands by itself. */
  readonly boxText = input('');

  protected readonly keyword = signal('');
  protected abstract readonly lists: readonly Searched[];
  /** Until it has searched what the box holds, a slide that comes to the front shows no results of another word. */
  protected readonly isOutdated = computed(() => !!this.boxText() && this.boxText() !== this.keyword());

  ngOnInit(): void {
    this.listen(this.eventService.getSearchInput(), ({ index, input: word }) => {
      const isKnown = word === this.keyword() && !this.lists.some((list) => list.state() === 'failed');
      if (index !== this.pageIndex() || !word || isKnown) return;
      this.keyword.set(word);
      for (const list of this.lists) list.start({ clear: true });
    });
  }

  protected setHistory(): void {
    setHistory(this.keyword());
  }
}
