import { computed, inject, type Signal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { shownLanguage } from '../../../utils/shown-language';

const keys = ['creator.analystic.last7Days', 'creator.analystic.last15Days', 'creator.analystic.last30Days'];

/** The names of the ranges of days, in their order. */
export function rangeNames(): Signal<string[]> {
  const common = inject(CommonService);
  return computed(() => {
    shownLanguage();
    return keys.map((key) => common.getLangByPath(key));
  });
}
