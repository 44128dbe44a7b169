import { Directive, effect, ElementRef, inject, Injectable, input, signal } from '@angular/core';
import { CommonService } from '../../service/common.service';

export interface Complaint {
  /** The name of the field it is about, as `complaintOf` says it. */
  field: string;
  /** The key of what is wrong with it. */
  text: string;
}

/**
 * What is wrong with a form, in the order of its fields. A page provides it, its fields find it by themselves:
 *   if (this.complaints.raise(this.phoneCode().complaint() ?? passwordComplaint(…))) return;
 */
@Injectable()
export class Complaints {
  private readonly common = inject(CommonService);
  private readonly last = signal<Complaint | undefined>(undefined);
  readonly current = this.last.asReadonly();

  /** Says it, and turns its field red until somebody changes that. False when there is nothing to say. */
  raise(complaint: Complaint | undefined, say = (text: string) => this.common.openErrToast(text)): boolean {
    this.last.set(complaint);
    if (complaint) say(this.common.getLangByPath(complaint.text));
    return !!complaint;
  }

  settle(): void {
    this.last.set(undefined);
  }
}

/** `<div class="input" complaintOf="phone">`: the box of a field that can be complained about. */
@Directive({
  selector: '[complaintOf]',
  host: { '[class.wrong]': 'isWrong()', '(input)': 'complaints?.settle()' },
})
export class ComplaintOfDirective {
  readonly complaintOf = input.required<string>();
  protected readonly complaints = inject(Complaints, { optional: true });
  protected readonly isWrong = () => this.complaints?.current()?.field === this.complaintOf();

  constructor() {
    const box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      const isWrong = this.isWrong();
      // Without a value it would mean the contrary.
      box.querySelector('input, textarea, [role="checkbox"]')?.setAttribute('aria-invalid', String(isWrong));
      if (isWrong) box.scrollIntoView({ block: 'nearest' });
    });
  }
}
