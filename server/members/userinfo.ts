import type { userinfo } from '../../contract/members/userinfo.ts';
import { attempt } from '../attempt.ts';
import type { HandlersOf } from '../call.ts';
import { ownRecord, userRow } from './users.ts';

export const userinfoHandlers: HandlersOf<typeof userinfo> = {
  'members/userinfo/get_userdata': ({ device_token }, call) => {
    const user = call.viewer === undefined ? undefined : userRow(call.db, call.viewer);
    if (!user) return null;
    const keepDevice = () =>
      call.db.run('UPDATE sessions SET device_token = ? WHERE token = ?', device_token, call.token);
    void attempt(call.world, 'device token', keepDevice);
    return ownRecord(call.db, user);
  },
};
