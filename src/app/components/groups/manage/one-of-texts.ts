import { computed, Directive, inject, input, linkedSignal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import type { SingleRecord } from '../../../utils/single-record';

export interface GroupPickerData {
  /** Of the opener's field; it comes back with the answer. */
  type: string;
  options: readonly string[];
  /** The present value. */
  persent?: string;
}

export interface GroupPickerAnswer {
  type: string;
  val: string;
}

/** The mark can be seen before the dialog goes. */
const seenFor = 100;

/** A dialog that closes with the text that was tapped. */
@Directive()
export abstract class OneOfTexts {
  private readonly common = inject(CommonService);
  readonly data = input.required<GroupPickerData>();
  /** Where the options come from, when they may still be on their way. */
  readonly awaited = input<SingleRecord<string[]>>();
  protected readonly options = computed(() => this.awaited()?.record() ?? this.data().options);
  protected readonly chosen = linkedSignal(() => this.data().persent || this.options()[0]);

  protected choose(val: string): void {
    this.chosen.set(val);
    const answer: GroupPickerAnswer = { type: this.data().type, val };
    setTimeout(() => void this.common.closeModal(answer), seenFor);
  }
}
