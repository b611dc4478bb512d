import {
  HttpContextToken,
  HttpErrorResponse,
  type HttpEvent,
  HttpEventType,
  type HttpInterceptorFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Observable } from 'rxjs';

/** What has come of a file, whatever became of the connections that brought it. */
export class ArrivedBytes {
  private parts: Uint8Array<ArrayBuffer>[] = [];
  size = 0;

  add(part: Uint8Array<ArrayBuffer>): void {
    this.parts.push(part);
    this.size += part.length;
  }

  clear(): void {
    this.parts = [];
    this.size = 0;
  }

  join(): Promise<ArrayBuffer> {
    return new Blob(this.parts).arrayBuffer();
  }
}

/** For files whose address always gives the same bytes: a new connection brings only the rest. */
export const ARRIVED_BYTES = new HttpContextToken<ArrivedBytes | undefined>(() => undefined);

/** Stands at the end of all interceptors, in place of what else would send the request. */
export const continuedDownloadInterceptor: HttpInterceptorFn = (request, next) => {
  const arrived = request.context.get(ARRIVED_BYTES);
  return arrived ? download(request, arrived) : next(request);
};

function download(
  request: HttpRequest<unknown>,
  arrived: ArrivedBytes,
): Observable<HttpEvent<ArrayBuffer>> {
  return new Observable((subscriber) => {
    const stopping = new AbortController();
    const tell = () =>
      subscriber.next({ type: HttpEventType.DownloadProgress, loaded: arrived.size });
    receiveAll(request, arrived, stopping.signal, tell)
      .then(() => arrived.join())
      .then(
        (body) => {
          subscriber.next(new HttpResponse({ body, url: request.url }));
          subscriber.complete();
        },
        (error: unknown) => subscriber.error(error),
      );
    return () => stopping.abort();
  });
}

/** A connection that has brought something was worth it, so the next one follows at once. */
async function receiveAll(
  request: HttpRequest<unknown>,
  arrived: ArrivedBytes,
  signal: AbortSignal,
  tell: () => void,
): Promise<void> {
  for (;;) {
    const before = arrived.size;
    try {
      await receive(request, arrived, signal, tell);
      return;
    } catch (error) {
      if (error instanceof HttpErrorResponse) throw error;
      if (signal.aborted || arrived.size <= before) throw failure(request, 0, error);
    }
  }
}

async function receive(
  request: HttpRequest<unknown>,
  arrived: ArrivedBytes,
  signal: AbortSignal,
  tell: () => void,
): Promise<void> {
  const headers = Object.fromEntries(
    request.headers.keys().map((name) => [name, request.headers.get(name) ?? '']),
  );
  if (arrived.size > 0) headers['Range'] = `bytes=${arrived.size}-`;
  const answer = await fetch(request.urlWithParams, { headers, signal });
  // Nothing lies beyond what is here: only the end of the last answer was lost.
  if (answer.status === 416) return;
  if (!answer.ok) throw failure(request, answer.status);
  // Not every shop can begin in the middle.
  if (answer.status !== 206) arrived.clear();
  const reader = answer.body?.getReader();
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    arrived.add(part.value);
    tell();
  }
}

const failure = ({ url }: HttpRequest<unknown>, status: number, error?: unknown) =>
  new HttpErrorResponse({ url, status, error });
