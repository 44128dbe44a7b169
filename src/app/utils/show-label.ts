import { whenLaidOut } from './when-laid-out';

/** Brings the label of a strip that scrolls sideways into its middle, as far as there is room. */
export function showLabel(strip: HTMLElement, index: number): void {
  whenLaidOut(strip, () => {
    const label = strip.children[index] as HTMLElement | undefined;
    if (!label) return;
    strip.scrollTo({ left: label.offsetLeft - (strip.clientWidth - label.offsetWidth) / 2, behavior: 'smooth' });
  });
}
