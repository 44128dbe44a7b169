import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { runProgram } from './steps.ts';

/** The shell has the same engine without a window: a third less work, and steadier under load. */
const shell = 'chromium-headless-shell';
const names = [shell, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

const isProgram = (path: string): boolean => {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

export function findProgram(names: string[]): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

/** The machine's own Chromium: the setting CHROMIUM, or the first one on the PATH. */
export function findChromium(): string | undefined {
  const named = process.env['CHROMIUM'] ?? '';
  return named && isProgram(named) ? named : findProgram(names);
}

/** Debian's packages, where this machine lets us install them. */
async function installPackages(...packages: string[]): Promise<void> {
  if (process.platform !== 'linux' || process.getuid?.() !== 0) return;
  console.log(`Installing ${packages.join(', ')} …`);
  const install = `apt-get update -qq && apt-get install -y -qq --no-install-recommends ${packages.join(' ')}`;
  await runProgram('sh', ['-c', install], { DEBIAN_FRONTEND: 'noninteractive' });
}

export const withoutChromium = 'This needs Chromium: install it, or name its path in the setting CHROMIUM.';

/** The engine of iPhones with its driver, and a screen that nobody looks at. Linux alone has them. */
export async function needWebKit(): Promise<boolean> {
  const isThere = () => !!findProgram(['WebKitWebDriver']) && !!findProgram(['xvfb-run']);
  if (!isThere()) await installPackages('webkit2gtk-driver', 'xvfb', 'xauth');
  return isThere();
}

/** The browser of the journeys and the fonts that Chinese pages need, also where only the full browser is there. */
export async function needChromium(): Promise<boolean> {
  if (!process.env['CHROMIUM'] && !findProgram([shell])) {
    await installPackages(shell, 'fonts-noto-cjk');
  }
  return findChromium() !== undefined;
}
