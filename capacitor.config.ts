import type { CapacitorConfig } from '@capacitor/cli';

/** The phone apps carry the built client. Their projects (`android/`, `ios/`) are made anew from this. */
const config: CapacitorConfig = {
  appId: 'com.vantorelle.app',
  appName: 'Vantorelle',
  webDir: 'dist/app',
  backgroundColor: '#f3f4f7',
  plugins: {
    Keyboard: { resize: 'native' },
    // Names this app to the push service; without it phones get no notifications.
    JPush: { appKey: process.env['PUSH_KEY'] ?? '' },
  },
};

export default config;
