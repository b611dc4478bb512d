import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { AUTH_HEADER_PATH_PREFIXES } from '@/core/limits';
import { createNamedLogger } from '@/core/logger/logger';
import { basePath } from '@/core/base-path';
import { AuthenticationQuery } from './authentication-store';

const logger = createNamedLogger('AuthenticationInterceptor');

/** Shows the session to the shop and to nobody else. */
export const authenticationInterceptor: HttpInterceptorFn = (request, next) => {
  const { sessionId } = inject(AuthenticationQuery).getValue();
  if (sessionId === undefined || !isShopAddress(request.url, inject(basePath))) {
    return next(request);
  }
  return next(request.clone({ setHeaders: { 'X-Authentication': sessionId } }));
};

function isShopAddress(address: string, shopOrigin: string): boolean {
  if (!URL.canParse(address)) {
    logger.debug('cannot parse url - not sending auth header');
    return false;
  }
  const url = new URL(address);
  const hasPrefix = AUTH_HEADER_PATH_PREFIXES.some((prefix) => url.pathname.startsWith(prefix));
  return url.origin === shopOrigin && hasPrefix;
}
