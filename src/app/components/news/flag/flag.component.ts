import { Component, computed, input } from '@angular/core';

/** The flag of a country or region, by its Chinese name. Without a picture of it nothing is shown. */
@Component({
  selector: 'app-flag',
  template: `
    @if (country()) {
      <img
        #flag
        class="flag"
        [src]="address()"
        [alt]="country()"
        (error)="flag.hidden = true"
        (load)="flag.hidden = false"
      />
    }
  `,
  styles: ':host { display: block; min-width: 24px; }',
})
export class FlagComponent {
  readonly country = input('');
  protected readonly address = computed(() => `assets/icon/countries/${encodeURIComponent(this.country())}.svg`);
}
