export { PopoverController } from '@ionic/angular/popover-controller';

/** As near as the toolkit lets them come to the edge of a phone. */
const fromEdge = 5;

/** How far a small menu has to move from where the toolkit has put it, measured from the window. */
function wayIntoClient(menu: HTMLElement, content: Element): number {
  // The menu itself lies over the whole client.
  const client = menu.getBoundingClientRect();
  const { left, width } = content.getBoundingClientRect();
  const wanted = left - client.left;
  return Math.max(client.left + fromEdge, Math.min(wanted, client.right - fromEdge - width)) - left;
}

// In a wide window the client is a column in the middle, and the toolkit would open small menus far from their button.
document.addEventListener('ionPopoverWillPresent', ({ target }) => {
  const menu = target as HTMLElement;
  // The toolkit has placed it by then, and nobody has seen it yet.
  queueMicrotask(() => {
    const content = menu.shadowRoot?.querySelector('[part=content]');
    if (content) menu.style.setProperty('--offset-x', `${wayIntoClient(menu, content)}px`);
  });
});
