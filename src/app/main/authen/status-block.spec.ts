import type { CertificationStatus } from '../../../../contract/members/creator_auth';
import { blockOf } from './status-block';

const status = (identity: string, others = 'null') =>
  ({
    identity_status: identity,
    qualification_status: others,
    creator_status: others,
    institution_status: others,
  }) as CertificationStatus;

it.each([
  ['a newcomer', '1', status('null'), 'apply apply locked locked'],
  ['one whose face is still to be seen', '1', status('0', '0'), 'goOn review locked locked'],
  ['a creator', '4', status('1', '1'), 'certified goOn certified locked'],
  ['one who was refused', '1', status('1', '2'), 'certified apply apply locked'],
  ['a guest of before', undefined, status('2'), 'apply apply locked locked'],
  ['an institution', '30', status('1', '1'), 'locked locked locked certified'],
  ['somebody who works for one', '33', status('null', '0'), 'apply locked locked review'],
  ['a state of tomorrow', '1', status('9'), 'none apply locked locked'],
])('shows %s what he can do', (_who, gid, states, looks) => {
  const fields = ['identity_status', 'qualification_status', 'creator_status', 'institution_status'] as const;
  expect(fields.map((field) => blockOf(field, states, gid)?.look ?? 'none').join(' ')).toBe(looks);
});

it('says that a creator shows who he is first', () => {
  expect(blockOf('creator_status', status('null'), '1')?.label).toBe('authen.state.identityFirst');
});
