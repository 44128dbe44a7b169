import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupTaskItem } from '../../../../../contract/community/group_member';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownRecord } from '../../../service/own-record';
import { complete, type Gesture } from '../../../utils/paged-list';

const newcomer = 'newbie_creator';
const icons = { members: 'people', posts: 'doc', own_posts: 'pen', comments: 'talk' } as const;

/** What its reader's role in a circle wants for the next level, and how far he is. */
@Component({
  selector: 'app-group-task',
  imports: [IconDirective, IonContent, IonHeader, ListStateComponent, PageBarComponent, PullComponent, TranslatePipe],
  templateUrl: './group-task.page.html',
  styleUrl: './group-task.page.css',
})
export class GroupTaskPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  private readonly group_id = this.query.get('group_id') ?? '0';

  protected readonly identity_level = decodeURIComponent(this.query.get('identity_level') ?? '');
  protected readonly group_role = this.query.get('group_role') ?? '';
  protected readonly isNewcomer = this.group_role === newcomer;
  protected readonly tasks = ownRecord(() =>
    this.http.post('?route=community/group_member/role_task', { group_id: this.group_id }),
  );
  protected readonly items = computed(() => this.tasks.record() ?? []);
  protected readonly done = computed(() => this.items().filter(({ is_finished }) => is_finished).length);
  /** Of the way, as the circle's own page says it. */
  protected readonly share = computed(
    () => this.items().reduce((sum, item) => sum + this.partOf(item), 0) / this.items().length,
  );
  protected readonly percent = computed(() => `${Math.floor(this.share() * 100)}%`);
  protected readonly icons = icons;

  /** Back from the circle, where one has got further. */
  ionViewWillEnter(): void {
    this.tasks.lookAgain();
  }

  /** "26/50" as a part of the whole. */
  protected partOf({ progress, is_finished }: GroupTaskItem): number {
    const [reached = 0, needed = 0] = progress.split('/').map(Number);
    return needed ? Math.min(1, reached / needed) : is_finished;
  }

  protected doRefresh(gesture: Gesture): void {
    complete(gesture);
    this.tasks.load();
  }

  /** Members, posts and comments all come about in the circle itself. */
  protected gotoCompletePage(): void {
    this.common.gotoDetail('group-detail-new', { id: this.group_id }, { fullscreen: true });
  }

  protected goGroupTaskRule(): void {
    const name = this.common.getLangByPath('task.rules.title');
    this.common.gotoDetail('group-task/group-task-rule', null, { name });
  }
}
