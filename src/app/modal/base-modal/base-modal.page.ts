import { Component, input, type Type } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';

/** A dialog with pages of its own: its steps are pushed onto the stack named "modalNav". */
@Component({
  selector: 'app-base-modal',
  imports: [IonNav],
  template: '<ion-nav id="modalNav" [root]="rootPage()" [rootParams]="rootParams() ?? undefined" />',
})
export class BaseModalPage {
  readonly rootPage = input.required<Type<unknown>>();
  readonly rootParams = input<Record<string, unknown> | null>(null);
}
