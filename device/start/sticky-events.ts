/**
 * The page's "deviceready" as a phone's shell fires it: whoever starts to listen after it has come
 * is called at once, so that nobody waits for ever.
 */
export function makeDeviceReadySticky(target: Document): () => void {
  const addListener = target.addEventListener.bind(target);
  let ready: Event | undefined;
  target.addEventListener = (
    type: string,
    listener: EventListenerOrEventListenerObject | null,
    options?: boolean | AddEventListenerOptions,
  ) => {
    const missed = type === 'deviceready' ? ready : undefined;
    if (missed && listener) queueMicrotask(() => callListener(target, listener, missed));
    else if (listener) addListener(type, listener, options);
  };
  return () => {
    ready = new Event('deviceready');
    target.dispatchEvent(ready);
  };
}

function callListener(
  target: Document,
  listener: EventListenerOrEventListenerObject,
  event: Event,
): void {
  if (typeof listener === 'function') listener.call(target, event);
  else listener.handleEvent(event);
}
