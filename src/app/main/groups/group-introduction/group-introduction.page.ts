import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { CircleRecord } from '../../../service/groups/circle-record';
import { Circles, isClosedCircle, whyNotJoin } from '../../../service/groups/circles';
import { stored } from '../../../utils/stored';

/** What the button of the page says to whom it serves. */
const buttons = {
  owner: 'community.text.dissolveCircle',
  member: 'community.text.signOut',
  outsider: 'community.text.join',
};

/** What a circle says of itself, and the way in or out of it. */
@Component({
  selector: 'app-group-introduction',
  imports: [
    DateFormatPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  templateUrl: './group-introduction.page.html',
  styleUrl: './group-introduction.page.css',
})
export class GroupIntroductionPage {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly userinfo = stored('userinfo');

  protected readonly record = new CircleRecord(String(this.route.params['id']));

  /** What the reader is to the circle: its owner first, whatever else its record says. */
  protected readonly state = computed<keyof typeof buttons | 'closed' | undefined>(() => {
    const circle = this.record.circle();
    if (!circle?.last_one_time) return undefined;
    const isThere = circle.status !== '2';
    if (isThere && this.userinfo()?.uid === circle.create_uid) return 'owner';
    if (isThere && circle.joined === '1') return 'member';
    return whyNotJoin(circle) ? 'closed' : 'outsider';
  });
  protected readonly buttons = buttons;
  protected readonly whyNotJoin = whyNotJoin;
  protected readonly isClosedCircle = isClosedCircle;

  constructor() {
    this.record.load();
  }

  protected joinOrQuit(): void {
    const circle = this.record.circle();
    if (!circle) return;
    if (this.state() === 'owner') this.circles.dissolve(circle);
    else if (this.state() === 'member') this.circles.leave(circle);
    else this.circles.join(circle, String(this.route.queryParams['code'] ?? ''));
  }

  protected openRules(): void {
    this.common.gotoDetail('tabs/cms/detail-by-code/GROUP_USER_RULES', null, { needlogin: false });
  }
}
