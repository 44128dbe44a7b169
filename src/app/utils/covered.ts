/** But for those that are closing, and for hints that cover nothing: both have let the focus go. */
const openDialogs = ['ion-modal', 'ion-popover', 'ion-alert'].map(
  (dialog) => `${dialog}:not(.overlay-hidden, .ion-disable-focus-trap)`,
);
/** They lie over the pages and keep the focus until they close. The last one is in front. */
const covers = ['app-layer', openDialogs.join(), 'app-overlays [aria-modal]'];

/** What lies under a card or a dialog can neither be heard nor reached. The toolkit sees to the pages under its own. */
export function quietCovered(): void {
  const standing = covers.flatMap((floor) => [...document.querySelectorAll<HTMLElement>(floor)]);
  standing.forEach((one, place) => one.toggleAttribute('inert', place < standing.length - 1));
  const isCard = standing.some((one) => !one.matches(openDialogs.join()));
  for (const page of document.querySelectorAll('ion-app > :is(ion-router-outlet, ion-menu)'))
    page.toggleAttribute('inert', isCard);
}
