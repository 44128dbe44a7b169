import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Group } from '../../../../../../contract/community/group';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { LoopSliderComponent } from '../../../../components/home/loop-slider/loop-slider.component';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { PersonComponent } from './person.component';
import { Suggestions } from './suggestions';

const groupsInView = 4;

/** What the follow feed shows to somebody whose followed authors have written nothing: groups and people to begin with. */
@Component({
  selector: 'app-suggestions',
  imports: [IconDirective, LoopSliderComponent, PersonComponent, TranslatePipe],
  templateUrl: './suggestions.component.html',
  styleUrl: './suggestions.component.css',
})
export class SuggestionsComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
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

  protected isUnderReview({ id, apply_status }: Group): boolean {
    return apply_status === '0' || this.suggestions.applied().has(id);
  }

  protected clickGroupItem(id: string): void {
    if (id) this.common.gotoDetail('group-detail-new', { id }, { fullscreen: true });
  }

  protected goToIntroduction({ id }: Group): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    const name = this.common.getLangByPath('common.pageTitle.joinCircle');
    this.common.gotoDetail(`/payment/pay-to-join-group/${id}`, null, { needlogin: true, name });
  }
}
