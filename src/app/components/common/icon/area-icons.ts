/**
 * Icons that the first screen doesn't show: they come with `../areas.ts`. New ones of an area go here.
 */
export const areaIcons = {
  bank: '<path d="M4 9.5 12 4.5l8 5zM6.5 9.5v7M10.2 9.5v7M13.8 9.5v7M17.5 9.5v7M4 19.5h16"/>',
  bell: '<path d="M6.5 10.5a5.5 5.5 0 0 1 11 0c0 4.5 2 5.5 2 6.5h-15c0-1 2-2 2-6.5zM10 19.8a2.3 2.3 0 0 0 4 0"/>',
  bullets:
    '<path d="M9.5 6.5h10.5M9.5 12h10.5M9.5 17.5h10.5"/><path d="M4.8 6.5h.01M4.8 12h.01M4.8 17.5h.01" stroke-width="2.6"/>',
  calendar: '<rect x="4" y="5.5" width="16" height="14.5" rx="2.5"/><path d="M4 10h16M8.5 3.5v3.5M15.5 3.5v3.5"/>',
  candles:
    '<path d="M7 3.5V7M7 15v4.5M17 4.5V8M17 16v4.5"/><rect x="4.5" y="7" width="5" height="8" rx="1.2"/><rect x="14.5" y="8" width="5" height="8" rx="1.2"/>',
  centre: '<path d="M4.5 7h15M7.5 12h9M4.5 17h15"/>',
  clean: '<path d="M6 7V5h12v2M12 5l-2.5 14M7.5 19h5M15 14.5l5 5M20 14.5l-5 5"/>',
  code: '<path d="m8.5 7-5 5 5 5M15.5 7l5 5-5 5"/>',
  enter: '<path d="M19 5.5v6.5a2.5 2.5 0 0 1-2.5 2.5H5.5M9.3 10.5l-4 4 4 4"/>',
  erase:
    '<path d="M8.5 5.5h11A1.5 1.5 0 0 1 21 7v10a1.5 1.5 0 0 1-1.5 1.5h-11L3 12z"/><path d="m11.5 9.5 5 5m0-5-5 5"/>',
  female: '<circle cx="12" cy="9" r="5.5"/><path d="M12 14.5v6.5M9 18h6"/>',
  flash: '<path d="M13 3.5 5.5 13.5H11l-1 7 7.5-10H12z"/>',
  heading: '<path d="M6.5 5v14M17.5 5v14M6.5 12h11"/>',
  invite: '<circle cx="10" cy="8" r="4"/><path d="M2.8 20c.7-3.8 3.5-6 7.2-6s6.5 2.2 7.2 6M19 8v6M16 11h6"/>',
  justify: '<path d="M4.5 7h15M4.5 12h15M4.5 17h15"/>',
  keyboard:
    '<rect x="3" y="6" width="18" height="12" rx="2.5"/><path d="M6.5 9.8h.01M10 9.8h.01M14 9.8h.01M17.5 9.8h.01M8 14.2h8"/>',
  left: '<path d="M4.5 7h15M4.5 12h9M4.5 17h12"/>',
  lower:
    '<rect x="3.5" y="4" width="17" height="11" rx="2.5"/><path d="M7 7.8h.01M10.3 7.8h.01M13.7 7.8h.01M17 7.8h.01M9 11.5h6"/><path d="m9.5 18.5 2.5 2 2.5-2"/>',
  male: '<circle cx="10" cy="14" r="5.5"/><path d="m14 10 5.5-5.5M14.5 4.5h5v5"/>',
  mic: '<rect x="9" y="3.5" width="6" height="11" rx="3"/><path d="M5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v2.5"/>',
  minus: '<path d="M5 12h14"/>',
  numbers:
    '<path d="M10 6.5h10M10 12h10M10 17.5h10M4 5.5l1.3-.8V9M4 15.6c.3-1.2 2.4-1.2 2.4.2 0 1-2.4 1.800-2.4 3.200h2.600"/>',
  order: '<path d="M6 4h12v16l-2-1.6-2 1.6-2-1.6-2 1.6-2-1.6L6 20z"/><path d="m8.8 13 2.4-3 2 1.8 2.2-3"/>',
  pattern: '<path d="M4 18 8.5 8l4 6L17 6l3 4"/><path d="M4 20.5h16M4 3.5h16" stroke-dasharray="2 3"/>',
  pushpin: '<path d="M8.8 4h6.4l-.7 5.8 3 3.7h-11l3-3.7zM12 13.5v6.5"/>',
  quiet:
    '<path d="M8.3 6.5a5.5 5.5 0 0 1 9.2 4c0 1.8.3 3 .8 4M15.5 17h-11c0-1 2-2 2-6.5M10 19.8a2.3 2.3 0 0 0 4 0M4 4l16 16"/>',
  quote: '<path d="M10 7C6.8 8 5 10.8 5 15h5v-4.5H6.8M19 7c-3.2 1-5 3.8-5 8h5v-4.5h-3.2"/>',
  right: '<path d="M4.5 7h15M10.5 12h9M7.5 17h12"/>',
  shot: '<path d="M4 8.5V6a2 2 0 0 1 2-2h2.5M15.5 4H18a2 2 0 0 1 2 2v2.5M20 15.5V18a2 2 0 0 1-2 2h-2.5M8.5 20H6a2 2 0 0 1-2-2v-2.5"/><path d="m7.8 14.5 3-3.5 2.4 2 3-3.8"/>',
  style: '<path d="M5 7.5V5h14v2.5M12 5v14M9.5 19h5"/>',
  topic: '<path d="M9.8 4 8 20M16 4l-1.8 16M4.5 9h15.5M4 15h15.5"/>',
  vote: '<rect x="4" y="4" width="16" height="16" rx="3"/><path d="M8.5 16v-4M12 16V8M15.5 16v-5.5"/>',
};
