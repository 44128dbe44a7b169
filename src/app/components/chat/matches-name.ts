/**
 * Whether a name holds the typed characters in their order, with others between them: "zs" finds "Zhang San". An empty
 * text finds everybody.
 */
export function matchesName(typed: string): (name: string | null | undefined) => boolean {
  const wanted = Array.from(typed.toLowerCase());
  return (name) => {
    let place = 0;
    for (const character of name?.toLowerCase() ?? '') if (character === wanted[place]) place++;
    return place === wanted.length && (!!name || !wanted.length);
  };
}
