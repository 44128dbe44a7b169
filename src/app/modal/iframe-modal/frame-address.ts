/**
 * The address of an outside page, if it may be framed: one of our own origin or a script could read the session, and
 * unencrypted pages are for development, when the client comes unencrypted from this machine too.
 */
export function frameAddress(text: string, own: { origin: string; protocol: string; hostname: string }): string | null {
  const address = URL.canParse(text) ? new URL(text) : null;
  if (!address || address.origin === own.origin) return null;
  const isDevelopment = own.protocol === 'http:' && ['localhost', '127.0.0.1'].includes(own.hostname);
  return address.protocol === 'https:' || (address.protocol === 'http:' && isDevelopment) ? text : null;
}
