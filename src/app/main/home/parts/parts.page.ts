/*
 * Puts the boards together on one page and lets the viewer switch between day and night. The
 * boards take no part in the switch: the page keeps a flag and passes the matching theme name to
 * `showTheme`. View encapsulation is off, so the rules of its stylesheet also reach into the
 * boards, and into other pages while the styles are in the document; selectors there need to be
 * specific.
 */
import { Component, signal, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { showTheme } from '../../../service/theme';
import { AreasBoardComponent } from './boards/areas.component';
import { BasicsBoardComponent } from './boards/basics.component';
import { CoursesBoardComponent } from './boards/courses.component';
import { DialogsBoardComponent } from './boards/dialogs.component';
import { FormsBoardComponent } from './boards/forms.component';
import { ListsBoardComponent } from './boards/lists.component';
import { MoneyBoardComponent } from './boards/money.component';
import { PeopleBoardComponent } from './boards/people.component';
import { PostsBoardComponent } from './boards/posts.component';
import { RoomsBoardComponent } from './boards/rooms.component';
import { StatesBoardComponent } from './boards/states.component';
import { TalkBoardComponent } from './boards/talk.component';

/** The recurring parts in their states, for whoever builds a screen. Takes the whole of a wide window. */
@Component({
  selector: 'app-parts',
  imports: [
    AreasBoardComponent,
    BasicsBoardComponent,
    CoursesBoardComponent,
    DialogsBoardComponent,
    FormsBoardComponent,
    IconDirective,
    IonContent,
    IonHeader,
    ListsBoardComponent,
    MoneyBoardComponent,
    PageBarComponent,
    PeopleBoardComponent,
    PostsBoardComponent,
    RoomsBoardComponent,
    StatesBoardComponent,
    TalkBoardComponent,
  ],
  templateUrl: './parts.page.html',
  styleUrl: './parts.page.css',
  encapsulation: ViewEncapsulation.None,
})
export class PartsPage {
  /**
   * Read once from the body's class when the page is created. A theme change made elsewhere later
   * on doesn't reach this flag.
   */
  protected readonly isNight = signal(document.body.classList.contains('dark'));

  /** Only for this look: what the settings say stays. */
  protected toggleTheme(): void {
    // The flag flips first, because the next line reads the new value. On a page opened in the
    // dark, true becomes false and the theme becomes 'day'.
    this.isNight.update((isNight) => !isNight);
    showTheme(this.isNight() ? 'night' : 'day');
  }
}
