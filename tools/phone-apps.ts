import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './steps.ts';

/** Older ones lack what the client asks for, such as `URL.canParse`. */
const leastIos = '17.0';

/** What the app asks its user for, with the words that iPhones show him then. Without them they end the app. */
const reasons = {
  NSCameraUsageDescription: '拍摄照片，用在帖子、聊天和个人资料里。',
  NSMicrophoneUsageDescription: '录制语音消息，在直播间里发言。',
  NSPhotoLibraryAddUsageDescription: '把分享海报存进相册。',
};
const rights = ['CAMERA', 'RECORD_AUDIO', 'MODIFY_AUDIO_SETTINGS'];

/** Puts the lines that aren't there yet before the last place that begins with `end`. */
function insert(text: string, end: string, lines: string[]): string {
  const place = text.lastIndexOf(end);
  const missing = lines.filter((line) => !text.includes(line));
  return text.slice(0, place) + missing.map((line) => `${line}\n`).join('') + text.slice(place);
}

const withReasons = (plist: string): string =>
  insert(
    plist,
    '</dict>',
    Object.entries(reasons).map(([key, reason]) => `\t<key>${key}</key>\n\t<string>${reason}</string>`),
  );

const withRights = (manifest: string): string =>
  insert(manifest, '</manifest>', [
    ...rights.map((right) => `    <uses-permission android:name="android.permission.${right}" />`),
    // Tablets without a camera get the app all the same.
    '    <uses-feature android:name="android.hardware.camera" android:required="false" />',
  ]);

const withLeastIos = (project: string): string =>
  project.replace(/(IPHONEOS_DEPLOYMENT_TARGET = )[\d.]+/g, `$1${leastIos}`);

const changes: [file: string, change: (text: string) => string][] = [
  ['ios/App/App/Info.plist', withReasons],
  ['ios/App/App.xcodeproj/project.pbxproj', withLeastIos],
  ['android/app/src/main/AndroidManifest.xml', withRights],
];

/** The projects of the phone apps are made anew from time to time. This gives them what the client needs of a phone. */
if (import.meta.main) {
  for (const [file, change] of changes) {
    const path = join(process.env['CAPACITOR_ROOT_DIR'] ?? root, file);
    if (existsSync(path)) writeFileSync(path, change(readFileSync(path, 'utf8')));
  }
}
