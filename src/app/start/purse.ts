import { inject } from '@angular/core';
import { MainSocket } from '../service/main-socket';
import { boughtElsewhere, tellPurseChanged } from '../service/purse-changes';
import { UcenterService } from '../service/ucenter.service';
import { listening } from '../utils/listening';
import { storage } from '../utils/storage';

/** The reader has bought something on another phone. */
export function followPurse(): void {
  const ucenter = inject(UcenterService);
  listening()(inject(MainSocket).heard('purse-changed'), ({ install_id, kind, id }) => {
    if (install_id === storage.read('install_id')) return;
    boughtElsewhere.next({ kind, id });
    ucenter.updateUserinfo();
    tellPurseChanged({ isOutside: true });
  });
}
