/** One piece of code asks for the next one within this time after it has come. */
const soon = 100;

let tapped: HTMLElement | undefined;
let ends: ReturnType<typeof setTimeout> | undefined;

/** Until then a piece of code that is asked for belongs to the tap. */
function waitForMore(): void {
  clearTimeout(ends);
  ends = setTimeout(() => {
    tapped?.removeAttribute('aria-busy');
    tapped = undefined;
  }, soon);
}

/**
 * On a slow line a page or a dialog takes its time. What was tapped says so meanwhile: the build has every `import()` of
 * the client pass here.
 */
export function sayWhatComes(): void {
  const take = ({ target }: Event) => {
    tapped?.removeAttribute('aria-busy');
    tapped = (target as Element).closest<HTMLElement>('button, a, [role="button"], [role="link"]') ?? undefined;
    waitForMore();
  };
  addEventListener('click', take, { capture: true });
  Object.assign(globalThis, {
    codeComes: (code: Promise<unknown>) => {
      if (!tapped) return code;
      clearTimeout(ends);
      tapped.ariaBusy = 'true';
      code.then(waitForMore, waitForMore);
      return code;
    },
  });
}
