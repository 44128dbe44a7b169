import { inject, signal } from '@angular/core';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { whenOnline } from '../../../../utils/coming-back';
import type { GroupPickerAnswer } from '../../../../components/groups/manage/one-of-texts';

const all = { page: '1', pageSize: '200', sort_type: 'hot', mine: '1', topic_type: '' };

/** What a new circle can be about, and the dialog that picks one of it. */
export class Topics {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly groupType = signal<readonly string[]>([]);

  constructor() {
    this.load();
    whenOnline(() => !this.groupType().length && this.load());
  }

  async choose(persent: string, chosen: (topic: string) => void): Promise<void> {
    const { GroupTopicListPage } = await import('../../../../modal/group-topic-list/group-topic-list.page');
    const componentProps = { data: { type: 'topic_type', options: this.groupType(), persent } };
    await this.common.openModal<GroupPickerAnswer>(
      { component: GroupTopicListPage, componentProps, cssClass: 'modal-60 no-safe-area-top' },
      ({ data }) => data && chosen(data.val),
    );
  }

  private load(): void {
    this.http.post('?route=community/group/get_topic_type', all).subscribe({
      next: ({ data }) => this.groupType.set([...(data ?? [])]),
      error: () => undefined,
    });
  }
}
