import { Component, computed, ElementRef, inject, input, output, type Signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { tellServerIsBack } from '../../../utils/coming-back';
import { stored } from '../../../utils/stored';
import { IconDirective } from '../icon/icon.directive';
import { NoDataComponent } from '../no-data/no-data.component';
import { SignInFirstComponent } from '../sign-in-first/sign-in-first.component';

/** What a page is about can be "gone", or not for this reader: then the way leads back. */
export type ListFace = 'loading' | 'shown' | 'empty' | 'failed' | 'gone' | 'guest';

/** What is asked of a `PagedList` or a `SingleRecord`, whatever it holds. */
interface Asked {
  items?: Signal<readonly unknown[]>;
  record?: Signal<unknown>;
  state: Signal<ListFace | 'waiting'>;
  refusal?: Signal<string>;
  isFault?: Signal<boolean>;
  isForOwner?: boolean;
  start?: () => void;
  load?: () => void;
}

/**
 * What stands in a list's place while it has no rows: the shape of what comes, nothing yet (with the next step between
 * the tags), or a failure with a way on. A `SingleRecord` without a record is gone.
 *   <app-list-state [list]="list" shape="post" />
 *   <app-list-state [state]="state()" (retry)="load()" />
 */
@Component({
  selector: 'app-list-state',
  imports: [IconDirective, NoDataComponent, SignInFirstComponent, TranslatePipe],
  templateUrl: './list-state.component.html',
  styleUrl: './list-state.component.css',
})
export class ListStateComponent {
  private readonly common = inject(CommonService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly token = stored('token');
  readonly list = input<Asked>();
  /** For what is not a `PagedList`. */
  readonly state = input<ListFace>('loading');
  /**
   * What a row looks like: a post, a person with a face, a picture with words beside it, a time over news, two cards, a
   * card of facts.
   */
  readonly shape = input<'post' | 'person' | 'media' | 'news' | 'twin' | 'card'>('person');
  readonly rows = input<number>();
  /** What an empty list says, unless the server has refused it. */
  readonly msg = input<string | null | undefined>('');
  /** Why the server has refused it. */
  readonly refusal = input('');
  readonly retry = output<void>();

  protected readonly face = computed(() => {
    const list = this.list();
    if (list?.isForOwner && !this.token()) return 'guest';
    return list ? faceOf(list) : this.state();
  });
  protected readonly bones = computed(() =>
    Array.from({ length: this.rows() ?? (['post', 'twin', 'card'].includes(this.shape()) ? 3 : 8) }),
  );
  protected readonly reason = computed(() => this.list()?.refusal?.() || this.refusal());

  protected goBack(): void {
    if (this.element.closest('ion-modal')) void this.common.closeModal();
    else this.common.gotoBack();
  }

  protected again(): void {
    const list = this.list();
    if (list?.start) list.start();
    else list?.load?.();
    this.retry.emit();
    tellServerIsBack();
  }
}

function faceOf({ items, record, state, refusal, isFault }: Asked): ListFace {
  if ([items?.() ?? record?.() ?? []].flat().length) return 'shown';
  const face = state();
  if (face === 'waiting') return 'loading';
  // What the server refuses it refuses again, but for a fault and a login that has expired.
  if (face === 'failed' && refusal?.() && !isFault?.()) return 'gone';
  if (face !== 'shown') return face;
  if (!record || record()) return 'empty';
  return isFault?.() ? 'failed' : 'gone';
}
