import type { ContestWinner } from '../../../../contract/cms/contest-document';
import { shownLanguage } from '../../utils/shown-language';

/** Some people by their names, in a row. */
export const namesOf = (people: readonly Pick<ContestWinner, 'nickname'>[] = []): string =>
  people.map(({ nickname }) => nickname).join(shownLanguage() === 'en_US' ? ', ' : '、');
