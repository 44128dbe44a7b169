export { PopoverController } from '@ionic/angular/popover-controller';

/** As near as the toolkit lets them come to the edge of a phone. */
const fromEdge = 5;

/** How far a small menu has to move from where the toolkit has put it, measured from the window. */
function wayIntoClient(menu: HTMLElement, content: HTMLElement): { x: number; y: number } {
  // The menu itself lies over the whole client.
  const client = menu.getBoundingClientRect();
  const { left, top, width } = content.getBoundingClientRect();
  const wanted = Math.min(left - client.left, client.right - fromEdge - width);
  // Near the end of a low window the toolkit leaves room for an entry or two.
  const missing = content.style.bottom ? (menu.firstElementChild?.scrollHeight ?? 0) - content.clientHeight : 0;
  return { x: Math.max(client.left + fromEdge, wanted) - left, y: -Math.min(missing, top - fromEdge) };
}

// In a wide window the client is a column in the middle, and the toolkit would open small menus far from their button.
document.addEventListener('ionPopoverWillPresent', ({ target }) => {
  const menu = target as HTMLElement;
  // The toolkit has placed it by then, and nobody has seen it yet.
  queueMicrotask(() => {
    const content = menu.shadowRoot?.querySelector<HTMLElement>('[part=content]');
    if (!content) return;
    const { x, y } = wayIntoClient(menu, content);
    menu.style.setProperty('--offset-x', `${x}px`);
    menu.style.setProperty('--offset-y', `${y}px`);
  });
});
