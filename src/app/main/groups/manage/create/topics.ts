import { inject } from '@angular/core';
import type { DialogAnswer } from '../../../../service/common-dialogs';
import { CommonService } from '../../../../service/common.service';
import { topicTypes } from '../../../../service/groups/topic-types';
import type { GroupPickerAnswer } from '../../../../components/groups/manage/one-of-texts';

/** What a new circle can be about, and the dialog that picks one of it. */
export class Topics {
  private readonly common = inject(CommonService);
  private readonly types = topicTypes();

  async choose(persent: string, chosen: (topic: string) => void): Promise<void> {
    const { GroupTopicListPage } = await import('../../../../modal/group-topic-list/group-topic-list.page');
    const data = { type: 'topic_type', options: this.types.record() ?? [], persent };
    const componentProps = { data, awaited: this.types };
    await this.common.openModal(
      { component: GroupTopicListPage, componentProps, cssClass: 'modal-60 no-safe-area-top' },
      ({ data }: DialogAnswer<GroupPickerAnswer>) => data && chosen(data.val),
    );
  }
}
