import type { Proposal, proposal } from '../../contract/cms/proposal.ts';
import type { HandlersOf } from '../base/call.ts';

export const proposalHandlers: HandlersOf<typeof proposal> = {
  'cms/proposal/get_proposal': ({ page, pageSize }, { db, now }) =>
    db.all<Proposal>(
      'SELECT CAST(id AS TEXT) AS id, title FROM contests WHERE end_at > ? ORDER BY begin_at, id LIMIT ? OFFSET ?',
      now,
      pageSize,
      (page - 1) * pageSize,
    ),
};
