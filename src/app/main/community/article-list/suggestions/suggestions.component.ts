import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Group } from '../../../../../../contract/community/group';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { JoinStateComponent } from '../../../../components/groups/join-state.component';
import { LoopSliderComponent } from '../../../../components/home/loop-slider/loop-slider.component';
import { RowOfDirective } from '../../../../components/long-list/row-of.directive';
import { type Circle, Circles } from '../../../../service/groups/circles';
import { latest } from '../../../../service/shared-records';
import { PersonComponent } from './person.component';
import { Suggestions } from './suggestions';

const groupsInView = 4;

/** What the follow feed shows to somebody whose followed authors have written nothing: groups and people to begin with. */
@Component({
  selector: 'app-suggestions',
  imports: [IconDirective, JoinStateComponent, LoopSliderComponent, PersonComponent, RowOfDirective, TranslatePipe],
  templateUrl: './suggestions.component.html',
  styleUrl: './suggestions.component.css',
})
export class SuggestionsComponent {
  protected readonly circles = inject(Circles);
  protected readonly latest = latest<Circle>;
  protected readonly suggestions = inject(Suggestions);

  protected readonly groupsInView = groupsInView;
  /** The round begins with the second group; the first one ends it. */
  protected readonly groups = computed(() => {
    const [first, ...others] = this.suggestions.attentionCircleList();
    return first && others.length >= groupsInView ? [...others, first] : this.suggestions.attentionCircleList();
  });

  protected hasCover({ cover }: Group): boolean {
    return !!cover && cover !== '0';
  }
}
