import { DeviceError, DeviceErrorCode } from '../errors';

/** The application's own address scheme. Pages of the shop end by opening it. */
export const APP_SCHEME = 'designer-mobile-client://';

const RETURN_PATH = '/_device/return';

/**
 * A browser cannot open the application's scheme, so a page on our own origin takes its place. The
 * number makes sure that only the window we opened can answer.
 */
export function withReturnAddress(address: string, number: string): string {
  const url = URL.canParse(address) ? new URL(address) : undefined;
  if (!url || !/^https?:$/.test(url.protocol)) {
    throw new DeviceError(DeviceErrorCode.InvalidInput, `${address} is no address of a page`);
  }
  const back = new URL(`${RETURN_PATH}?n=${number}`, location.origin).href;
  for (const [name, value] of [...url.searchParams]) {
    if (value.startsWith(APP_SCHEME)) url.searchParams.set(name, back);
  }
  return url.href;
}

/** The answer as the application expects it. */
export function readReturn(query: string): string {
  const answer = new URLSearchParams(query);
  answer.delete('n');
  return answer.size > 0 ? `${APP_SCHEME}?${answer.toString()}` : APP_SCHEME;
}
