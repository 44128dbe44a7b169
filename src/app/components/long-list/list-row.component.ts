import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, type TemplateRef } from '@angular/core';

/** A component of its own, so that a row which stays is not looked at again whenever others come and go. */
@Component({
  selector: 'app-list-row',
  imports: [NgTemplateOutlet],
  template: '<ng-container [ngTemplateOutlet]="content()" [ngTemplateOutletContext]="context()" />',
})
export class ListRowComponent {
  readonly entry = input.required<unknown>();
  readonly index = input.required<number>();
  readonly content = input.required<TemplateRef<unknown> | undefined>();
  protected readonly context = computed(() => ({ $implicit: this.entry(), index: this.index() }));
}
