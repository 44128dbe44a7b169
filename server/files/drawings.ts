/** The picture that an address names, as SVG; nothing where there is none. */
export function drawingAt(path: string): string | undefined {
  return drawings[path];
}

const avatar = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80" width="200" height="200"><rect width="80" height="80" fill="#c6cddb"/>
<circle cx="40" cy="32" r="14" fill="#eef1f6"/><path d="M12 84c1.5-18 12-28 28-28s26.5 10 28 28z" fill="#eef1f6"/></svg>`;

const drawings: Record<string, string> = {
  '/vantorelle/upload/images/default_avatar.png': avatar,
  '/vantorelle/upload/images/IMG_2970.PNG': avatar,
};
