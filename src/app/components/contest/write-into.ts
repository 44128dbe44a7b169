import type { CommonService } from '../../service/common.service';

/** Opens the editor of short posts with topics, which may hold blanks and # marks, and what follows them. */
export function writeInto(common: CommonService, ...words: (string | undefined)[]): void {
  const topic = encodeURIComponent(words.filter(Boolean).join(' '));
  common.gotoDetail('community/submit-weitie-v2', { topic }, { needlogin: true, fullscreen: true });
}
