import type { areaIcons } from './area-icons.ts';

const startIcons = {
  clock: '<circle cx="12" cy="12" r="8.5"/><path d="M12 7.500V12l3 2"/>',
  back: '<path d="M15 4.5 7.5 12l7.5 7.5"/>',
  next: '<path d="m9 4.5 7.5 7.500L9 19.5"/>',
  down: '<path d="m4.5 8.5 7.5 7.5 7.5-7.5"/>',
  close: '<path d="m5.5 5.5 13 13m0-13-13 13"/>',
  more: '<circle cx="5" cy="12" r="1.5" fill="currentColor" stroke="none"/><circle cx="12" cy="12" r="1.5" fill="currentColor" stroke="none"/><circle cx="19" cy="12" r="1.5" fill="currentColor" stroke="none"/>',
  search: '<circle cx="11" cy="11" r="6.5"/><path d="m16 16 4.5 4.5"/>',
  plus: '<path d="M12 5v14M5 12h14"/>',
  check: '<path d="m5 12.5 4.7 4.700L19 7.5"/>',
  phones:
    '<path d="M4 16v-3.500a8 8 0 0 1 16 0V16"/><rect x="3.8" y="14" width="4" height="6" rx="1.8"/><rect x="16.2" y="14" width="4" height="6" rx="1.8"/>',
  columns: '<path d="M4.5 7h15M4.5 12h15M4.5 17h8"/>',
  heart:
    '<path d="M12 19.800S3.8 15.3 3.8 9.400A4.6 4.6 0 0 1 12 6.600a4.6 4.6 0 0 1 8.2 2.800c0 5.9-8.2 10.4-8.2 10.400z"/>',
  talk: '<path d="M12 4.500c4.8 0 8.5 3.2 8.5 7.200s-3.7 7.2-8.5 7.200c-.9 0-1.8-.1-2.6-.3L5 20.500l.8-3.600c-1.4-1.3-2.3-3.1-2.3-5.2 0-4 3.7-7.2 8.5-7.200z"/>',
  /** To people outside, through the phone's share sheet. */
  share: '<path d="M13.5 5.200v3.900C7.5 9.6 4.3 13.5 3.8 19c2.2-3.3 5.3-4.7 9.7-4.700v3.900l7-6.500z"/>',
  /** Into a post of one's own. */
  forward:
    '<path d="M4.5 11.500V9.500a2.5 2.5 0 0 1 2.5-2.500h12m-3.200-3.200L19 7l-3.200 3.200M19.5 12.500v2a2.5 2.5 0 0 1-2.5 2.500H5m3.200-3.200L5 17l3.200 3.200"/>',
  hidden:
    '<path d="M9.8 6.100A8.7 8.7 0 0 1 12 5.800c6 0 9.2 6.2 9.2 6.200a16 16 0 0 1-3 3.700M6 7.900A15.5 15.5 0 0 0 2.8 12S6 18.2 12 18.200c1.6 0 3-.4 4.2-1M4 4l16 16"/>',
  star: '<path d="m12 4.2 2.4 5 5.5.7-4 3.8 1 5.4-4.9-2.6-4.9 2.6 1-5.4-4-3.8 5.5-.7z"/>',
  at: '<circle cx="12" cy="12" r="3.6"/><path d="M15.6 8.600v4.700c0 1.4 1 2.4 2.3 2.4 1.5 0 2.6-1.4 2.6-3.700a8.5 8.5 0 1 0-3.6 7"/>',
  image:
    '<rect x="3.5" y="4.5" width="17" height="15" rx="2.5"/><path d="m4 16.5 4.5-4.5 3.7 3.7 2.6-2.6 5.2 5"/><circle cx="15.8" cy="8.8" r="1.3"/>',
  lock: '<rect x="5" y="10.5" width="14" height="9.5" rx="2.5"/><path d="M8 10.500V8a4 4 0 0 1 8 0v2.500M12 14.500v1.8"/>',
  person: '<circle cx="12" cy="8" r="4"/><path d="M4.5 20c.8-3.8 3.8-6 7.5-6s6.7 2.2 7.5 6"/>',
  follow: '<circle cx="10" cy="8" r="4"/><path d="M2.8 20c.8-3.8 3.5-6 7.2-6 1.6 0 3 .4 4.2 1.200M18 14v6M15 17h6"/>',
  unfollow: '<circle cx="10" cy="8" r="4"/><path d="M2.8 20c.8-3.8 3.5-6 7.2-6 1.6 0 3 .4 4.2 1.200M15 17h6"/>',
  unhappy:
    '<circle cx="12" cy="12" r="8.5"/><path d="M8.3 15.800a4.2 4.2 0 0 1 7.4 0"/><circle cx="9.2" cy="10" r="1.1" fill="currentColor" stroke="none"/><circle cx="14.8" cy="10" r="1.1" fill="currentColor" stroke="none"/>',
  people:
    '<circle cx="9" cy="8.5" r="3.5"/><path d="M2.8 19.500c.6-3.4 3.1-5.3 6.2-5.300s5.6 1.9 6.2 5.300M15.5 5.300a3.5 3.5 0 0 1 0 6.400M17.5 14.700c2 .7 3.3 2.4 3.7 4.8"/>',
  help: '<circle cx="12" cy="12" r="8.5"/><path d="M9.6 9.800a2.4 2.4 0 1 1 3.6 2.100c-.8.5-1.2.9-1.2 1.9"/><circle cx="12" cy="16.2" r="0.95" fill="currentColor" stroke="none"/>',
  info: '<circle cx="12" cy="12" r="8.5"/><path d="M12 11.500v4.7"/><circle cx="12" cy="8.2" r="0.95" fill="currentColor" stroke="none"/>',
  warn: '<path d="M12 4.5 3.5 19h17z"/><path d="M12 10v4.2"/><circle cx="12" cy="16.5" r="0.95" fill="currentColor" stroke="none"/>',
  globe:
    '<circle cx="12" cy="12" r="8.5"/><path d="M3.5 12h17M12 3.500c2.3 2.4 3.5 5.2 3.5 8.500s-1.2 6.1-3.5 8.500c-2.3-2.4-3.5-5.2-3.5-8.500s1.2-6.1 3.5-8.500z"/>',
  letters:
    '<path d="M3 18.5 7.8 6l4.8 12.500M4.7 14.200h6.2"/><circle cx="17.3" cy="15.4" r="3.1"/><path d="M20.4 12v6.5"/>',
  spark: '<path d="M12 4c.9 4.7 2.3 6.3 7.5 8-5.2 1.7-6.6 3.3-7.5 8-.9-4.7-2.3-6.3-7.5-8 5.2-1.7 6.6-3.3 7.5-8z"/>',
  block: '<circle cx="12" cy="12" r="8.5"/><path d="m6 6 12 12"/>',
  flag: '<path d="M5.5 20.500V5c4-2.4 8 2.2 13 0v9c-5 2.2-9-2.4-13 0"/>',
  save: '<path d="M12 4v11m-4.500-4.500L12 15l4.500-4.500M5 19.500h14"/>',
  link: '<path d="M10.2 13.800a4 4 0 0 0 5.7 0l2.9-2.900a4 4 0 0 0-5.7-5.700l-1.3 1.300M13.8 10.200a4 4 0 0 0-5.7 0l-2.9 2.900a4 4 0 0 0 5.7 5.700l1.3-1.3"/>',
  trash: '<path d="M4.5 7h15M9.5 7V4.500h5V7M6.5 7l.8 12.500h9.400L17.5 7M10 10.500v5.500M14 10.500v5.5"/>',
  refresh: '<path d="M19.5 12a7.5 7.5 0 1 1-2.3-5.400l2.3 2.2"/><path d="M19.5 4.300v4.500H15"/>',
  play: '<path d="M8 5.500v13l10.5-6.500z"/>',
  pause: '<path d="M9 6v12M15 6v12"/>',
  top: '<path d="M12 20V9m-5 5 5-5 5 5M6 4.500h12"/>',
  sliders:
    '<path d="M4 8h8.500M17.5 8H20M4 16h2.500M11.5 16H20"/><circle cx="15" cy="8" r="2.5"/><circle cx="9" cy="16" r="2.5"/>',
  card: '<rect x="3" y="5.5" width="18" height="13" rx="2.5"/><path d="M3 10h18M6.5 14.700h4"/>',
  shield: '<path d="M12 3.5 5 6v5.500c0 4.3 2.8 7.3 7 9 4.2-1.7 7-4.7 7-9V6z"/><path d="m9 11.8 2.2 2.2 3.8-4"/>',
  trend: '<path d="m3.5 17 5.5-6 4 3.500L20 7"/><path d="M15.5 7H20v4.5"/>',
  doc: '<path d="M6.5 3.500h7.500l4.5 4.500v12.500h-12z"/><path d="M13.5 3.500V8.500h5M9.5 12.500h5.500M9.5 16h5.5"/>',
  pen: '<path d="m5 19 .9-3.900L16.2 4.800a1.7 1.7 0 0 1 2.4 0l.6.6a1.7 1.7 0 0 1 0 2.400L8.9 18.100z"/><path d="m14.5 6.5 3 3"/>',
  gift: '<rect x="4" y="9" width="16" height="11" rx="1.5"/><path d="M4 13h16M12 9v11M12 9C9 9 7.5 8 7.5 6.300c0-2.6 3.8-2.8 4.5 2.7.7-5.5 4.5-5.3 4.5-2.700C16.5 8 15 9 12 9z"/>',
  home: '<path d="M4 10.8 12 4l8 6.800v7.700a1.5 1.5 0 0 1-1.5 1.500h-13A1.5 1.5 0 0 1 4 18.500z"/><path d="M12 20v-5.5" style="stroke:var(--hole,currentColor)"/>',
  learn:
    '<path d="M2.5 9.3 12 4.800l9.5 4.5-9.5 4.500z"/><path d="M6.3 11.200v5c1.6 1.6 3.6 2.3 5.7 2.300s4.1-.7 5.7-2.300v-5"/>',
  rank: '<path d="M9 20V5.500A1 1 0 0 1 10 4.500h4a1 1 0 0 1 1 1V20zM9 20H4.500a1 1 0 0 1-1-1v-6.500a1 1 0 0 1 1-1H9zM15 20h4.500a1 1 0 0 0 1-1V9.500a1 1 0 0 0-1-1H15z"/>',
  me: '<circle cx="12" cy="8" r="4"/><path d="M4.5 20c.8-3.8 3.8-6 7.5-6s6.7 2.2 7.5 6z"/>',
  coin: '<circle cx="12" cy="12" r="9" fill="var(--vt-coin-fill)" stroke="none"/><circle cx="12" cy="12" r="6.6" fill="none" stroke="var(--vt-on-coin)" stroke-width="1" opacity=".45"/><path d="m8.8 9.2 3.2 6 3.2-6" fill="none" stroke="var(--vt-on-coin)" stroke-width="1.8"/>',
  'role-staff':
    '<path d="M12 2 4 5v6.300c0 5 3.3 8.5 8 10.7 4.7-2.2 8-5.7 8-10.700V5z" fill="currentColor" stroke="none"/><path d="m8.5 11.8 2.6 2.6 4.6-4.9" stroke="var(--vt-card)" stroke-width="2"/>',
  'role-teacher':
    '<rect x="2.5" y="2.5" width="19" height="19" rx="5.5" fill="currentColor" stroke="none"/><path d="m5.5 10 6.5-3 6.5 3-6.5 3zM8.3 12.500v3.200c2 1.7 5.4 1.7 7.4 0v-3.2" stroke="var(--vt-card)" stroke-width="1.7"/>',
  'role-analyst':
    '<circle cx="12" cy="12" r="10" fill="currentColor" stroke="none"/><path d="m6.8 14.5 3.5-3.8 2.7 2.5 4.2-4.7" stroke="var(--vt-card)" stroke-width="2"/>',
  'role-star':
    '<circle cx="12" cy="12" r="10" fill="currentColor" stroke="none"/><path d="m12 6.3 1.7 3.6 4 .5-2.9 2.7.7 3.9-3.5-1.900L8.5 17l.7-3.9-2.9-2.7 4-.5z" fill="var(--vt-card)" stroke="none"/>',
  'role-house':
    '<rect x="2.5" y="2.5" width="19" height="19" rx="5.5" fill="currentColor" stroke="none"/><path d="M7 17.500h10M8.3 17V7.500h4.400V17M12.7 10.500h3V17" stroke="var(--vt-card)" stroke-width="1.7"/>',
  'rank-1': '<path d="m6 14 6-5 6 5" stroke-width="3"/>',
  'rank-2': '<path d="m6 11.5 6-5 6 5M6 17.500l6-5 6 5" stroke-width="3"/>',
  'rank-3': '<path d="m6 9 6-5 6 5M6 14.500l6-5 6 5M6 20l6-5 6 5" stroke-width="3"/>',
  'rank-4': '<path d="m12 3.5 7 8.5-7 8.500L5 12z" fill="currentColor" stroke="none"/>',
};

export type IconName = keyof typeof startIcons | keyof typeof areaIcons;

/** Line icons of 24 by 24, drawn with 1.5 points and round ends. Those of `area-icons.ts` join them after the start. */
export const icons = startIcons as Record<IconName, string>;
