import { Component, type ElementRef, input, viewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import type { ShareCard } from './share-card';

/** A picture above the page it came from, and what can be done with it. */
@Component({
  selector: 'app-share-stage',
  imports: [IconDirective, TranslatePipe],
  templateUrl: './share-stage.component.html',
  styleUrl: './share-stage.component.css',
  // The dialog around it is see-through as well, and only a style without borders reaches it.
  encapsulation: ViewEncapsulation.None,
})
export class ShareStageComponent {
  readonly card = input.required<ShareCard>();
  /** A poster leaves more of the page free than a card does. */
  readonly margin = input(10);
  readonly hasForward = input(true);
  readonly link = viewChild.required<ElementRef<HTMLAnchorElement>>('link');
  private readonly hiddenField = viewChild.required<ElementRef<HTMLInputElement>>('field');

  field(): HTMLInputElement {
    return this.hiddenField().nativeElement;
  }

  /** Opens the picture in a new window, where the phone offers to keep it. */
  openLink(address: string): void {
    const link = this.link().nativeElement;
    link.href = address;
    link.click();
  }
}
