/**
 * Where the site's pages may load things from, and who may frame them. Names of settings stand for the sites of their
 * addresses. A new outside script belongs here and in OPERATING.md.
 */
const directives: Readonly<Record<string, readonly string[]>> = {
  'default-src': ["'self'"],
  'script-src': [
    "'self'",
    // Scripts that the operator's own framed pages run in the application.
    'blob:',
    // The vision runtime beneath the capture of identity documents.
    "'wasm-unsafe-eval'",
    'DEVICE_DETECTION_URL',
    'TELEMETRY_URL',
    'ADVERTISING_TAG_URL',
    'TRACKER_SCRIPTS',
    'CONTACT_CHAT_URL',
    'JACKPOT_KIT_URL',
    'PAYPAL_SCRIPT_URL',
  ],
  // Components bring their styles along.
  'style-src': ["'self'", "'unsafe-inline'", 'https:'],
  'img-src': ["'self'", 'https:', 'data:', 'blob:'],
  'font-src': ["'self'", 'https:', 'data:'],
  'media-src': ["'self'", 'https:', 'blob:'],
  'connect-src': ["'self'", 'https:', 'wss:'],
  'frame-src': ["'self'", 'https:'],
  'form-action': ["'self'", 'https:'],
  'worker-src': ["'self'", 'blob:'],
  'base-uri': ["'self'"],
  'object-src': ["'none'"],
  'frame-ancestors': ["'self'"],
};

/** What else the web server says with every file and answer. */
export const safetyHeaders = {
  // For two years, browsers come by HTTPS only.
  'Strict-Transport-Security': 'max-age=63072000',
  // A file is what it says it is: no picture becomes a script.
  'X-Content-Type-Options': 'nosniff',
  // Other sites learn where a customer comes from, not what he looked at.
  'Referrer-Policy': 'strict-origin-when-cross-origin',
};

/** Every page of the site but the list reader, which runs scripts of other sites in a frame without rights. */
export const needsPolicy = (file: string) => file.endsWith('.html') && !file.endsWith('/list-reader.html');

/** The content security policy of the site's pages under this boot configuration. */
export function contentPolicy(settings: Readonly<Record<string, unknown>> = {}): string {
  const sourceOf = (name: string) => {
    if (!/^[A-Z]/.test(name)) return name;
    const value = settings[name] ?? '';
    const addresses = typeof value === 'object' ? Object.values(value) : [value];
    return addresses.map(String).flatMap((address) => (URL.canParse(address) ? new URL(address).origin : []));
  };
  return Object.entries(directives)
    .map(([directive, sources]) => [directive, ...new Set(sources.flatMap(sourceOf))].join(' '))
    .join('; ');
}

/** The same where the outside companies speak plain HTTP, as those of the stand-in do. */
export const plainly = (policy: string) => policy.replaceAll(/ (http|ws)s:(?!\/)/g, ' $1:');
