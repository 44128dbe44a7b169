export { PopoverController } from '@ionic/angular/popover-controller';

/** As near as the toolkit lets them come to the edge of a phone. */
const fromEdge = 5;

/** Moves a small menu from where the toolkit has put it, measured from the window, to its button. */
function place(menu: HTMLElement, content: HTMLElement): void {
  // The menu itself lies over the whole client.
  const client = menu.getBoundingClientRect();
  const { left, top, width } = content.getBoundingClientRect();
  const wanted = Math.min(left - client.left, client.right - fromEdge - width);
  menu.style.setProperty('--offset-x', `${Math.max(client.left + fromEdge, wanted) - left}px`);
  // Near the end of a low window the toolkit has it reach from the button to that end, whatever it needs.
  if (!content.style.bottom) return;
  const missing = (menu.firstElementChild?.scrollHeight ?? 0) - content.clientHeight;
  if (missing > 0) menu.style.setProperty('--offset-y', `${-Math.min(missing, top - fromEdge)}px`);
  else content.style.bottom = '';
}

// In a wide window the client is a column in the middle, and the toolkit would open small menus far from their button.
document.addEventListener('ionPopoverWillPresent', ({ target }) => {
  const menu = target as HTMLElement;
  // The toolkit has placed it by then, and nobody has seen it yet.
  queueMicrotask(() => {
    const content = menu.shadowRoot?.querySelector<HTMLElement>('[part=content]');
    if (content) place(menu, content);
  });
});
