/**
 * An outside page that may be framed. One of our own origin could read the session: it runs without an origin.
 * Unencrypted pages are for where the client itself came unencrypted.
 */
export function framed(text: string, own: { origin: string; protocol: string }): { isOwn: boolean } | undefined {
  const address = URL.canParse(text) ? new URL(text) : undefined;
  const isWebPage = address?.protocol === 'https:' || (address?.protocol === 'http:' && own.protocol === 'http:');
  return isWebPage ? { isOwn: address.origin === own.origin } : undefined;
}
