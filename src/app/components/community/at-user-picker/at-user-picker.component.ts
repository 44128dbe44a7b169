import { Component, inject, input, output } from '@angular/core';
import type { FollowListItem } from '../../../../../contract/community/attention';
import { HttpService } from '../../../service/http.service';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { ListStateComponent } from '../../common/list-state/list-state.component';
import { ListTailComponent } from '../../common/list-tail/list-tail.component';
import { NoDataComponent } from '../../common/no-data/no-data.component';
import { PersonLineComponent } from '../../people/person-line.component';

/** How far from its end the list asks for the next page. */
const askAhead = 200;

/** Whom the reader follows, to mention one of them. With `holdfocus` the host's text field keeps the focus. */
@Component({
  selector: 'app-at-user-picker',
  imports: [ListStateComponent, ListTailComponent, NoDataComponent, PersonLineComponent],
  templateUrl: './at-user-picker.component.html',
  styleUrl: './at-user-picker.component.css',
  host: {
    '[class.holdfocus]': 'holdfocus()',
    '(mousedown)': 'holdfocus() && $event.preventDefault()',
    '(scroll)': 'onScroll($event)',
  },
})
export class AtUserPickerComponent {
  private readonly http = inject(HttpService);
  readonly holdfocus = input(false);
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that hosts bind
  readonly onClick = output<FollowListItem>();

  /** A guest follows nobody. */
  protected readonly isSignedIn = !!this.http.getToken();
  protected readonly items = new PagedList<FollowListItem>({
    idOf: ({ fansid }) => fansid,
    load: (page) =>
      this.http.post('?route=community/attention/get_attention', { page, pageSize: 20 }).pipe(only(({ list }) => list)),
  });

  constructor() {
    if (this.isSignedIn) this.items.start();
  }

  protected selectUser(user: FollowListItem): void {
    this.onClick.emit(user);
  }

  protected onScroll({ target }: Event): void {
    const { scrollHeight, scrollTop, clientHeight } = target as HTMLElement;
    if (scrollHeight - scrollTop - clientHeight < askAhead) this.items.next();
  }
}
