import { Component, computed, input } from '@angular/core';

/**
 * Who has won something: `<app-praise [text]="'…' | translate" [values]="{ names, count }" />`. Between two "|" of the text
 * stands what matters, the last of them is what somebody gets.
 */
@Component({
  selector: 'app-praise',
  template: `@for (part of parts(); track $index) {
    <span [class]="part.look">{{ part.words }}</span>
  }`,
  styles: `
    .accent,
    .won {
      font-weight: var(--vt-weight-strong);
    }
    .won {
      color: var(--vt-coin);
    }
  `,
})
export class PraiseComponent {
  readonly text = input.required<string>();
  readonly values = input<Record<string, string | number>>({});

  protected readonly parts = computed(() => {
    const parts = this.text().split('|');
    const prize = parts.length - (parts.length % 2 ? 2 : 1);
    return parts.map((part, index) => ({
      // Names come last: theirs may hold a "|", too.
      words: part.replace(/{{(\w+)}}/g, (_, name: string) => String(this.values()[name] ?? '')),
      look: index === prize ? 'won' : index % 2 ? 'accent' : '',
    }));
  });
}
