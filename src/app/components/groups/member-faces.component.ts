import { Component, input } from '@angular/core';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';

/** A few members of a circle, one face over the other's edge. */
@Component({
  selector: 'app-member-faces',
  imports: [MzqheadPipe],
  template: `
    @for (member of members(); track member.uid) {
      <img alt="" decoding="async" [src]="member.mzqheadimg | mzqhead: 108 : 108" />
    }
  `,
  host: { class: 'stack' },
})
export class MemberFacesComponent {
  readonly members = input.required<readonly { uid: string; mzqheadimg: string }[]>();
}
