import { Component, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../common/icon/icon.directive';
import { UserRowComponent } from '../../people/user-row.component';
import type { RecommendedPeople } from './recommended-people';

/** Three users to follow. */
@Component({
  selector: 'app-recommend-user',
  imports: [IconDirective, TranslatePipe, UserRowComponent],
  templateUrl: './recommend-user.component.html',
  styleUrl: './recommend-user.component.css',
})
export class RecommendUserComponent implements OnInit {
  /** Set where the card stands by itself: its title is decorated. */
  readonly showTitleLabel = input<string>();
  readonly people = input.required<RecommendedPeople>();

  ngOnInit(): void {
    if (this.people().state() === 'waiting') this.people().start();
  }
}
