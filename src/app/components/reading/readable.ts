const readable = 3;

/** Relative luminance of a colour as the browser computes it; nothing for a transparent one. */
function luminanceOf(colour: string): number | undefined {
  const [red = 0, green = 0, blue = 0, opacity = 1] = (colour.match(/[\d.]+/g) ?? []).map(Number);
  if (opacity < 0.5) return undefined;
  const [r = 0, g = 0, b = 0] = [red, green, blue].map((part) => {
    const share = part / 255;
    return share <= 0.04 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

const contrast = (one: number, other: number) => (Math.max(one, other) + 0.05) / (Math.min(one, other) + 0.05);

/** The grounds that texts stand on by day and by night. */
const grounds = { day: 1, night: 0.009 };

/**
 * Authors choose colours on white paper, or paste them from somewhere. What can't be read by day or by night is marked:
 * the style sheet then takes the page's own colour.
 */
export function markColours(text: HTMLElement): void {
  for (const element of text.querySelectorAll<HTMLElement>('[style]')) {
    const { color, backgroundColor } = element.style;
    const ground = backgroundColor ? luminanceOf(getComputedStyle(element).backgroundColor) : undefined;
    const ink = color ? luminanceOf(getComputedStyle(element).color) : undefined;
    for (const [time, page] of Object.entries(grounds)) {
      const isPale = ink !== undefined && contrast(ink, page) < readable;
      const isGlaring = ground !== undefined && contrast(ground, page) > readable;
      element.classList.toggle(`pale-by-${time}`, isPale || isGlaring);
    }
  }
}
