/** The service worker lets the next page of this window wait meanwhile, if not for long. */
export const holdNextPage = (work: () => PromiseLike<unknown>): Promise<unknown> =>
  navigator.locks.request('device.last-writes', { mode: 'shared' }, work);
