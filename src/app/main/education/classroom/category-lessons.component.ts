import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { CreatorCourse } from '../../../../../contract/cms/creator_course';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LessonCardComponent } from '../../../components/education/lesson-card.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';

/** Of the three categories, in the order of the server's tree. */
const categoryIds = ['2', '3', '4'];

/**
 * The lessons of a category under buttons for its parts: the content of a tab, and with a title that of a page.
 *   <app-category-lessons title="classroom.title.getStarted" [root]="0" />
 */
@Component({
  selector: 'app-category-lessons',
  imports: [
    CountedPipe,
    IonContent,
    IonHeader,
    LessonCardComponent,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    @if (title(); as key) {
      <ion-header><app-page-bar [title]="key | translate" /></ion-header>
    }
    <ion-content>
      <div class="kinds" role="group">
        @for (button of btnList(); track button.id) {
          <button
            type="button"
            class="chip"
            [class.on]="$index === activeBtn()"
            [attr.aria-pressed]="$index === activeBtn()"
            (click)="setActiveBtn($index, button.id)"
          >
            {{ button.name || ('classroom.label.all' | translate) }}
          </button>
        }
      </div>
      @if (count(); as number) {
        <p class="heading num">
          {{ 'classroom.label.common' | translate }}{{ number | counted: ('classroom.label.courses' | translate) }}
        </p>
      }
      <app-long-list shape="twin" [list]="categories">
        <ng-template [rowOf]="categories" let-lesson><app-lesson-card [lesson]="lesson" /></ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    .heading {
      margin: 12px var(--vt-edge) 8px;
    }
  `,
})
export class CategoryLessonsComponent implements OnInit {
  private readonly http = inject(HttpService);

  /** In the server's tree. */
  readonly root = input.required<0 | 1 | 2>();
  readonly title = input('');

  private readonly tree = new SingleRecord(() => this.http.post('?route=cms/creator_course/get_category', {}));
  /** The first one stands for all. */
  protected readonly btnList = computed(() => {
    const root = this.tree.record()?.[this.root()];
    return root ? [{ name: '', id: categoryIds[this.root()] as string }, ...root.children] : [];
  });
  protected readonly activeBtn = signal(0);
  protected readonly count = signal(0);
  private category_id = '';
  protected readonly categories = new PagedList<CreatorCourse>({
    idOf: ({ id }) => id,
    load: (page) => {
      const { category_id } = this;
      return this.http.post('?route=cms/creator_course/search', { page, pageSize: 20, category_id }).pipe(
        map((answer) => {
          // It may come as the text "0", or when another part is chosen already.
          const isCurrent = category_id === this.category_id && page === 1;
          if (answer.errcode === '0' && isCurrent) this.count.set(Number(answer.count) || 0);
          return { ...answer, data: answer.data?.course_list ?? null };
        }),
      );
    },
    refreshDelay: 1500,
  });

  ngOnInit(): void {
    this.category_id = categoryIds[this.root()] as string;
    this.categories.start();
    this.tree.load();
  }

  protected setActiveBtn(index: number, id: string): void {
    this.activeBtn.set(index);
    this.category_id = id;
    this.count.set(0);
    this.categories.start({ clear: true });
  }
}
