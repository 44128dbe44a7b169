import { Component, computed, effect, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PictureFieldDirective } from '../../../components/uploads/picture-field.directive';
import { CommonService } from '../../../service/common.service';

export interface ChosenPhoto {
  text: string;
  file?: File;
  /** The address of one that the server has. */
  image?: string;
}

const largest = 10 * 1024 * 1024;

/** One side of the card: the place for its photo, or the photo with what is known of it. */
@Component({
  selector: 'app-card-side',
  imports: [IconDirective, PictureFieldDirective, TranslatePipe],
  template: `
    <button type="button" [disabled]="!isOpen()" (click)="field.click()">
      @if (photo(); as shown) {
        <img alt="" [src]="address()" (error)="drop(shown)" />
        <span class="veil">
          @if (shown.file) {
            <svg icon="refresh" class="i-12"></svg>
          }
          {{ shown.text }}
        </span>
      } @else {
        <svg icon="camera"></svg>{{ label() | translate }}
      }
    </button>
    <input #field appPictureField hidden (change)="choose(field)" />
  `,
  styles: `
    button {
      position: relative;
      display: grid;
      place-items: center;
      align-content: center;
      gap: 4px;
      width: 100%;
      aspect-ratio: 1.58;
      overflow: hidden;
      border-radius: var(--vt-radius-card);
      background: var(--vt-card);
      color: var(--vt-font-color-070);
      font-size: var(--vt-text-small);
    }
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
      opacity: var(--vt-picture-dim);
    }
    .veil {
      position: absolute;
      inset: auto 0 0;
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 4px;
      height: 32px;
      background: var(--vt-veil);
      color: var(--vt-on-picture);
    }
  `,
})
export class CardSideComponent {
  private readonly common = inject(CommonService);
  readonly photo = input<ChosenPhoto>();
  /** Key. */
  readonly label = input.required<string>();
  readonly isOpen = input.required<boolean>();
  /** Nothing takes back what turned out to be no picture. */
  readonly taken = output<ChosenPhoto | undefined>();
  /** Its memory is given back with the next one. The file outlives this component, as during a new login. */
  protected readonly address = computed(() => {
    const { file, image = '' } = this.photo() ?? {};
    return file ? URL.createObjectURL(file) : image;
  });

  constructor() {
    effect((onCleanup) => {
      const address = this.address();
      onCleanup(() => URL.revokeObjectURL(address));
    });
  }

  protected choose(field: HTMLInputElement): void {
    const file = field.files?.[0];
    // Or the same photo could not be chosen again.
    field.value = '';
    if (!file) return;
    if (file.size > largest) this.refuse('authen.label.imgSize10m');
    else if (!file.type.startsWith('image/')) this.refuse('authen.label.noPicture');
    else {
      this.taken.emit({ text: this.common.getLangByPath('authen.label.uploadSuccess'), file });
    }
  }

  /** A name and a type say little about a file: only drawing it shows whether it is a picture. */
  protected drop({ file }: ChosenPhoto): void {
    if (!file) return;
    this.refuse('authen.label.noPicture');
    this.taken.emit(undefined);
  }

  private refuse(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
