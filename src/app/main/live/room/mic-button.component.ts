import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { Microphone } from './microphone';
import { Room } from './room';

const labels = {
  open: 'education.text.applyToSpeak',
  applied: 'education.text.micApplied',
  speaking: 'education.text.microphoneOn',
  elsewhere: 'education.text.speaksElsewhere',
  closed: 'education.text.micClosed',
};

/** The way to the microphone, in rooms where viewers can speak. While one speaks it always shows that it is on. */
@Component({
  selector: 'app-mic-button',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (isThere()) {
      <button
        type="button"
        class="tap"
        [class.speaking]="state() === 'speaking'"
        [class.applied]="state() === 'applied' || state() === 'elsewhere'"
        [disabled]="state() === 'closed'"
        [attr.aria-label]="label() | translate"
        (click)="microphone.liveChatBtnClick()"
      >
        <svg [icon]="state() === 'closed' || isMuted() ? 'muted' : 'mic'" [class.i-20]="state() === 'speaking'"></svg>
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .applied {
      color: var(--vt-accent);
    }
  `,
})
export class MicButtonComponent {
  private readonly room = inject(Room);
  protected readonly microphone = inject(Microphone);
  protected readonly state = this.microphone.state;
  protected readonly isMuted = computed(() => this.state() === 'speaking' && this.microphone.isMute());
  protected readonly label = computed(() => (this.isMuted() ? 'education.text.nowMuted' : labels[this.state()]));
  protected readonly isThere = computed(
    () => this.microphone.isOn() || (String(this.room.course()?.live_type) === '2' && !this.room.isOwn()),
  );
}
