import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SlidesComponent } from '../../components/common/slides/slides.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { tellPurseChanged } from '../../service/purse-changes';

export interface UsableCard {
  id: string;
  image: string;
  /** What it brings, as a sentence. */
  gain: string;
}

/** Cards that somebody owns, side by side: the one in view is used. Closes with its id once it is. */
@Component({
  selector: 'app-use-card',
  imports: [PageBarComponent, SlidesComponent],
  template: `
    <app-page-bar isDialog [title]="title()" />
    <app-slides (coming)="active.set($event)">
      @for (card of cards(); track card.id) {
        <div><img alt="" [src]="card.image" /></div>
      }
    </app-slides>
    @if (cards().length > 1) {
      <div class="dots">
        @for (card of cards(); track card.id) {
          <i [class.on]="$index === active()"></i>
        }
      </div>
    }
    <p class="num" aria-live="polite">{{ cards()[active()]?.gain }}</p>
    <div class="foot">
      <button type="button" class="btn wide" [disabled]="sending.isOn()" (click)="submit()">
        @if (sending.isOn()) {
          <i class="spin"></i>
        }
        {{ button() }}
      </button>
    </div>
  `,
  styles: `
    app-slides > div {
      padding: 8px var(--vt-edge);
    }
    img {
      width: 100%;
      aspect-ratio: 2;
      border-radius: var(--vt-radius-card);
      object-fit: cover;
      opacity: var(--vt-picture-dim);
    }
    .dots {
      display: flex;
      justify-content: center;
      gap: 6px;
    }
    .dots i {
      width: 6px;
      height: 6px;
      border-radius: 50%;
      background: var(--vt-line-strong);
    }
    .dots .on {
      background: var(--vt-accent-fill);
    }
    p {
      padding: 8px var(--vt-edge);
      text-align: center;
      white-space: pre-line;
    }
    .foot {
      padding: 8px var(--vt-edge) 16px;
    }
  `,
})
export class UseCardPage {
  private readonly common = inject(CommonService);
  private readonly dialog = inject(DestroyRef);

  readonly title = input.required<string>();
  readonly button = input.required<string>();
  readonly cards = input.required<readonly UsableCard[]>();
  readonly use = input.required<(id: string) => Observable<ApiResponse>>();

  protected readonly active = signal(0);
  protected readonly sending = new DialogSending();

  protected submit(): void {
    const card = this.cards()[this.active()];
    if (!card) return;
    this.sending.run(this.use()(card.id), () => {
      tellPurseChanged({ isOutside: this.dialog.destroyed });
      if (!this.dialog.destroyed) void this.common.closeModal(card.id);
    });
  }
}
