/** Answers as `fetch` does, and tells meanwhile which part of the bytes has gone out. */
export type SendBytes = (
  url: string,
  content: Blob,
  signal: AbortSignal,
  onSent: (part: number) => void,
) => Promise<Response>;

/** How long nothing may move. The last bytes count as sent while a slow line still has them. */
const PATIENCE = 60_000;

/** `fetch` does not tell how far it is. */
export const sendBytes: SendBytes = (url, content, signal, onSent) =>
  new Promise((resolve, reject) => {
    signal.throwIfAborted();
    const request = new XMLHttpRequest();
    const stop = () => request.abort();
    signal.addEventListener('abort', stop);
    let silence = setTimeout(stop, PATIENCE);
    request.upload.onprogress = ({ loaded, total }) => {
      clearTimeout(silence);
      silence = setTimeout(stop, PATIENCE);
      onSent(loaded / total);
    };
    request.onload = () =>
      resolve(new Response(request.responseText || null, { status: request.status }));
    request.onerror = () => reject(new TypeError('Failed to send'));
    request.onabort = () => reject(signal.reason ?? new TypeError('Nothing was sent for long'));
    request.onloadend = () => {
      clearTimeout(silence);
      signal.removeEventListener('abort', stop);
    };
    request.open('PUT', url);
    request.setRequestHeader('Content-Type', content.type);
    request.send(content);
  });
