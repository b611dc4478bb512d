import type { HttpRequest } from '@angular/common/http';

const PICTURE_ADDRESSES = ['/resources/scaled/downloadUrls/all', '/project/downloadSettings'];

/** Pictures come into view by themselves, so what they need is no reason to ask anybody. */
export function isForPictures({ url }: HttpRequest<unknown>): boolean {
  return PICTURE_ADDRESSES.some((address) => url.endsWith(address));
}
