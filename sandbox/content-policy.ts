/**
 * The sources from which the site's pages may load, and the sites that may frame them. Names of settings stand for the
 * origins of their addresses. A new external script must be added here and in OPERATING.md.
 */
const directives: Readonly<Record<string, readonly string[]>> = {
  'default-src': ["'self'"],
  'script-src': [
    "'self'",
    // Scripts that the operator's own embedded pages run within the application.
    'blob:',
    // The vision runtime that photographs identity documents.
    "'wasm-unsafe-eval'",
    'DEVICE_DETECTION_URL',
    'TELEMETRY_URL',
    'ADVERTISING_TAG_URL',
    'TRACKER_SCRIPTS',
    'CONTACT_CHAT_URL',
    'JACKPOT_KIT_URL',
    'PAYPAL_SCRIPT_URL',
    'SCRIPT_ORIGINS',
  ],
  // Angular components add their styles at run time.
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

/** Security headers that the web server must send with every file and reply. */
export const securityHeaders = {
  // Browsers use only HTTPS for the next two years.
  'Strict-Transport-Security': 'max-age=63072000',
  // Browsers must not guess the type of a file, so that no picture runs as a script.
  'X-Content-Type-Options': 'nosniff',
  // Other sites see the origin from which a customer comes, but not the page.
  'Referrer-Policy': 'strict-origin-when-cross-origin',
  // A site that has opened the application in a window can't replace it by its own page, for example during a payment.
  'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
};

/** True for every page except the list reader, which runs scripts of other sites in a sandboxed frame. */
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

/** Allows plain HTTP for external servers, since the simulated ones have no HTTPS. */
export const allowPlainHttp = (policy: string) => policy.replaceAll(/ (http|ws)s:(?!\/)/g, ' $1:');
