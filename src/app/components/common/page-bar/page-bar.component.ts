import { booleanAttribute, Component, ElementRef, inject, input, output } from '@angular/core';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { type ModalNav } from '../../../service/modal-nav';
import { fillsHostScreen, hasHostBar } from '../../../utils/host-views';
import '../areas';
import { IconDirective } from '../icon/icon.directive';
import { LoginUserMenuComponent } from '../login-user-menu/login-user-menu.component';

/**
 * The bar of every page, inside its `ion-header`: a way back (the side menu on a tab, a cross in a dialog, nothing where
 * there is no way but forward), the title, and what the page puts between its tags at the end.
 */
@Component({
  selector: 'app-page-bar',
  imports: [IconDirective, IonToolbar, LoginUserMenuComponent, TranslatePipe],
  templateUrl: './page-bar.component.html',
  host: { '[class.host-has-one]': 'hasHostBar && !inHost()' },
  styles: `
    /* In pages alone: a dialog always has a way out of its own. */
    :host-context(ion-router-outlet).host-has-one {
      display: none;
    }
    .word {
      height: var(--vt-tap);
    }
    :host([inert]) .tap {
      color: var(--vt-font-color-030);
    }
    app-login-user-menu {
      margin-left: 8px;
    }
    /* The title stands in the middle, unless what is beside it needs the room. */
    .bar {
      display: grid;
      grid-template-columns: minmax(max-content, 1fr) minmax(0, auto) minmax(max-content, 1fr);
    }
    .bar > :first-child {
      justify-self: start;
    }
    /* A page whose bar has no ground yet may give its button one: --back-ground. */
    .bar > .tap:first-child {
      background-image: radial-gradient(circle, var(--back-ground, transparent) 16px, transparent 17px);
    }
    h1 {
      position: static;
      grid-area: 1 / 2;
    }
    .end {
      grid-area: 1 / 3;
      justify-self: end;
    }
  `,
})
export class PageBarComponent {
  private readonly common = inject(CommonService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly title = input('');
  /** What screen readers call the page where the bar shows no title, or none yet. */
  readonly heard = input('');
  /** The way back as a word, such as "cancel", where leaving may cost something. */
  readonly backText = input('');
  readonly isTab = input(false, { transform: booleanAttribute });
  readonly isDialog = input(false, { transform: booleanAttribute });
  readonly isRoot = input(false, { transform: booleanAttribute });
  /**
   * The bar stays also in views that a host application opens by itself. In those that the client opens it's there if
   * they have `fullscreen`; all others have the host's bar above them, and hide theirs.
   */
  readonly inHost = input(false, { transform: booleanAttribute });
  /** With it the page leaves in a way of its own, told by `goBack`. */
  readonly hasOwnBack = input(false, { transform: booleanAttribute });
  readonly goBack = output<void>();
  /** Where the way back leads when no page lies below; else it is the first tab. */
  readonly otherwise = input<string>();

  protected readonly hasHostBar = hasHostBar();
  /** Also a tab has a way back there. */
  protected readonly isHostView = fillsHostScreen();

  protected async leave(): Promise<void> {
    if (this.hasOwnBack()) {
      this.goBack.emit();
      return;
    }
    const steps = this.element.closest<ModalNav>('ion-nav#modalNav');
    if (await steps?.canGoBack()) await steps?.pop();
    else if (steps || this.isDialog()) await this.common.closeModal();
    else this.common.gotoBack(undefined, { otherwise: this.otherwise() });
  }
}
