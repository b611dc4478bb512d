/** What the page may load, for the application to lay upon itself before it does anything else. */
export function contentSecurityPolicy(allowedUrls: readonly string[]): string {
  const allowed = allowedUrls.join(' ');
  const directives = [
    `default-src 'self' data: gap: 'unsafe-inline'`,
    `script-src 'self' 'wasm-unsafe-eval'`,
    `connect-src 'self' data: ${allowed} *`,
    `style-src 'self' 'unsafe-inline'`,
    `font-src 'self'`,
    `img-src 'self' ${allowed} data: content: blob:`,
  ];
  return directives.map((directive) => `${directive};`).join(' ');
}
