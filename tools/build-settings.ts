/**
 * Where a build looks for its servers. Without a setting everything comes from the origin that serves the client, as the
 * local server does.
 */
const settings = {
  APP_MODE: 'APP',
  API_HOST: '',
  FILES_HOST: '',
  SOCKET_HOST: '',
};

/** The same settings as parameters of the Angular build. */
export const buildSettings = (): string[] =>
  Object.entries(settings).flatMap(([name, builtIn]) => [
    '--define',
    `BUILD_${name}=${JSON.stringify(process.env[name] ?? builtIn)}`,
  ]);
