/** 1 can speak in live rooms; 0 is too old, or another desktop system; 2 is another kind of phone browser. */
export type BrowserCode = 0 | 1 | 2;

const between = (text: string, from: string, to: string): string | undefined =>
  text.includes(from) ? text.split(from)[1]?.split(to)[0] : undefined;

/** iOS names its version at the end of some user agents, and in the middle of all others. */
function versionOfIos(agent: string): number[] {
  const last = (agent.split('/').at(-1) ?? '').split('.');
  const first = parseInt(last[0] ?? '', 10);
  const isVersion = first >= 9 && first <= 29 && last.every((part) => /^\d/.test(part));
  const parts = isVersion ? last : (between(agent, 'CPU iPhone OS ', ' like Mac') ?? '').split('_');
  return parts.map((part) => parseInt(part, 10));
}

/** What a browser says of itself. */
export function browserCode(agent: string): BrowserCode {
  if (agent.includes('Android')) {
    if (!agent.includes('Chrome/')) return 2;
    const version = agent.includes(' Mobile') ? parseInt(between(agent, 'Chrome/', ' Mobile') ?? '', 10) : 0;
    return version > 87 ? 1 : 0;
  }
  if (agent.includes('iPhone') || agent.includes('iPad')) {
    if (!agent.includes('AppleWebKit/')) return 2;
    const [major = 0, minor = 0] = versionOfIos(agent);
    return major > 14 || (major === 14 && minor > 2) ? 1 : 0;
  }
  return agent.includes('Windows') ? 1 : 0;
}
