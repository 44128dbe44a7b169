import { Directive, inject, input, linkedSignal } from '@angular/core';
import { CommonService } from '../../../service/common.service';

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
  protected readonly chosen = linkedSignal(() => this.data().persent || this.data().options[0]);

  protected choose(val: string): void {
    this.chosen.set(val);
    const answer: GroupPickerAnswer = { type: this.data().type, val };
    setTimeout(() => void this.common.closeModal(answer), seenFor);
  }
}
