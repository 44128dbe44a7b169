import { inject } from '@angular/core';
import { MainSocket } from '../service/main-socket';
import { movedElsewhere, tellPurseChanged } from '../service/purse-changes';
import { UcenterService } from '../service/ucenter.service';
import { listening } from '../utils/listening';
import { storage } from '../utils/storage';

/** The reader has paid or earned something on another phone. */
export function followPurse(): void {
  const ucenter = inject(UcenterService);
  listening()(inject(MainSocket).heard('purse-changed'), ({ install_id, reason, subject }) => {
    if (install_id === storage.read('install_id')) return;
    movedElsewhere.next({ reason, subject });
    ucenter.updateUserinfo();
    tellPurseChanged({ isOutside: true });
  });
}
