import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CreatorProgramItem, RecentContentItem } from '../../../../../contract/common/creator_home';
import type { SystemMessage } from '../../../../../contract/common/message';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { SlidesComponent } from '../../../components/common/slides/slides.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { homeEntries, opensCreatorEntry } from '../../../components/creator/creator-menu';
import { nextLevelHint } from '../../../components/creator/next-level';
import { openShare, privilegesOf } from '../../../components/creator/privileges';
import { LessonCardComponent } from '../../../components/education/lesson-card.component';
import { AdvertComponent } from '../../../components/home/advert/advert.component';
import { UserPages } from '../../../components/people/user-pages';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownFigures } from '../../../service/own-figures';
import { whenUserChanges } from '../../../service/user-changes';
import { whenAwake } from '../../../utils/coming-back';
import { isInstitutionLogin } from '../../../utils/institution-login';
import { loadAhead } from '../../../utils/load-ahead';
import { RangedFigures } from '../../../utils/ranged-figures';
import { shownLanguage } from '../../../utils/shown-language';
import { stored } from '../../../utils/stored';

/** Accounts that speak for an institution have no level of their own. */
const withoutLevel = ['30', '31', '32'];
const highestLevel = 10;

/** Where each kind of content opens, and what a host application calls its page. */
const details: Record<string, { path: string; name?: string } | undefined> = {
  '1': { path: 'community/detail/', name: '详情' },
  '5': { path: 'qa/question-details/' },
  '6': { path: 'tabs/education/course-home/', name: '详情' },
  '7': { path: 'qa/answer-detail/' },
};

const badges: Record<string, string | undefined> = {
  postBadge: 'creator.postBadge',
  articleBadge: 'creator.articleBadge',
  videoBadge: 'creator.videoBadge',
  bountyBadge: 'creator.bountyBadge',
  questionBadge: 'creator.questionBadge',
  answerBadge: 'creator.answerBadge',
  courseBadge: 'creator.courseBadge',
};

/** The home of those who publish: how far they have come, what today brought, and the way to everything else. */
@Component({
  selector: 'app-creator-center',
  imports: [
    AdvertComponent,
    CoverPageComponent,
    DateFormatPipe,
    GroupedPipe,
    IconDirective,
    LessonCardComponent,
    LevelBadgeComponent,
    SlidesComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './creator-center.page.html',
  styleUrl: './creator-center.page.css',
})
export class CreatorCenterPage {
  protected readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);

  protected readonly userinfo = stored('userinfo');
  protected readonly entries = homeEntries;
  protected readonly badges = badges;
  protected readonly open = opensCreatorEntry();
  protected readonly IsInstitution = computed(() => isInstitutionLogin(this.userinfo()?.gid));
  protected readonly hasLevel = computed(() => !withoutLevel.includes(this.userinfo()?.gid ?? ''));

  protected readonly userLevel = ownFigures(() => this.http.post('?route=members/my_publish/my_creative_level', {}));
  protected readonly myData = ownFigures(() => this.http.post('?route=members/my_publish/my_all_data', {}));
  protected readonly profit = ownFigures(() => this.http.post('?route=members/profit_count/profit_key_data', {}));
  protected readonly home = new RangedFigures(() => this.http.post('?route=common/creator_home/get', {}));

  private readonly blocks = [this.userLevel, this.myData, this.profit, this.home];
  private isFirstLook = true;

  protected readonly nextLevel = computed(() => {
    shownLanguage();
    const level = this.userLevel.data();
    return level && nextLevelHint(level, (key) => this.common.getLangByPath(key));
  });
  /** In percent; an institution has privileges instead of levels. */
  protected readonly progress = computed(() =>
    this.IsInstitution()
      ? openShare(privilegesOf(this.userinfo())) * 100
      : (Number(this.userLevel.data()?.level ?? 0) / highestLevel) * 100,
  );
  protected readonly figures = computed(() => {
    const data = this.myData.data()?.my_data;
    return [
      { label: 'creator.todayReadTimes', count: data?.today_readnum },
      { label: 'creator.todayLikeTimes', count: data?.today_likenum },
    ];
  });

  constructor() {
    whenUserChanges(() => this.home.renew());
    // A host application opens other pages in views of their own, above this one. The others see to it themselves.
    whenAwake(() => this.home.lookAgain());
    loadAhead(
      () => import('../content/content.page'),
      () => import('../analystic/analystic.page'),
      () => import('../profit/profit-analystic.page'),
    );
    for (const page of ['authen/index', 'authen/equity-center']) this.common.prepare(page);
  }

  /** What others did meanwhile, and what was deleted on a page above. */
  ionViewWillEnter(): void {
    if (!this.isFirstLook) this.lookAgain();
    this.isFirstLook = false;
  }

  protected load(): void {
    this.blocks.forEach((figures) => figures.load());
  }

  private lookAgain(): void {
    this.blocks.forEach((figures) => figures.lookAgain());
  }

  protected gotoUserHome(): void {
    const user = this.userinfo();
    if (user?.uid) this.pages.gotoUserHome(user);
  }

  protected gotoContent(): void {
    const content = this.entries.find(({ path }) => path === 'creator/content');
    if (content) this.open(content);
  }

  protected gotoContentDetail({ content_type, id }: RecentContentItem): void {
    const detail = details[content_type];
    if (detail) this.common.gotoDetail(detail.path + id, null, detail.name ? { name: detail.name } : {});
  }

  protected gotoNotice({ title, page_time, content }: SystemMessage): void {
    const data = encodeURIComponent(JSON.stringify({ title, page_time, content }));
    this.common.gotoDetail('tabs/cms/announcement', { data }, { name: title });
  }

  protected gotoProgram({ id, title }: CreatorProgramItem): void {
    this.common.gotoDetail(`tabs/cms/activity-center/detail/${id}`, null, { fullscreen: true, name: title });
  }

  protected gotoHelp(): void {
    this.common.gotoDetail('tabs/cms/detail-by-code/CREATOR_CENTER_AGREEMENT');
  }

  protected gotoClassroom(): void {
    const name = this.common.getLangByPath('classroom.title.classroom');
    this.common.gotoDetail('creator/create-classroom', null, { needlogin: true, name });
  }

  protected hasPicture({ image }: { image: string }): boolean {
    return !!image && image !== '0';
  }
}
