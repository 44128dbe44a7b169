import { addIcons } from 'ionicons';
import { type IconName, icons } from './icons';

/** Our line icons in the form that the toolkit's own buttons and toasts take. Nothing of it stands on the first screen. */
const drawn = (name: IconName) =>
  'data:image/svg+xml;utf8,' +
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.8" ` +
  `stroke-linecap="round" stroke-linejoin="round">${icons[name]}</svg>`;

addIcons({
  'backarrow-outline': drawn('back'),
  'chevron-down-outline': drawn('down'),
  'toast-done': drawn('check'),
  'toast-warning': drawn('warn'),
  'toast-failed': drawn('close'),
  'toast-gift': drawn('gift'),
});
