import { inject } from '@angular/core';
import type { GroupMember } from '../../../../../contract/community/group';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';

/** Opens what one can do with a member of a circle. `changed` gets his record when something was done. */
export function memberActions(): (member: GroupMember, changed: (member: GroupMember) => void) => Promise<void> {
  const common = inject(CommonService);
  return async (member, changed) => {
    const { GroupMemberManagePage } = await import('../../../modal/group-member-manage/group-member-manage.page');
    await common.openModal(
      {
        component: GroupMemberManagePage,
        componentProps: { data: member },
        cssClass: 'modal-comments no-safe-area-top',
      },
      ({ data }: DialogAnswer<{ data: GroupMember }>) => data && changed(data.data),
    );
  };
}
