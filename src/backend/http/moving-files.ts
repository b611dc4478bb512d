import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { SilentLineException } from '@/core/errors';
import { PATIENCE, silenceOf, SilentLine } from './silent-line';

/** Reads fonts and pictures as the browser would, which waits for ever where a line says nothing. */
@Injectable({ providedIn: 'root' })
export class MovingFiles {
  private readonly line = inject(SilentLine);

  /** Fails like other requests. What moves, however slowly, goes on. */
  async read(url: string, token?: CancellationToken): Promise<Blob> {
    const stopping = new AbortController();
    token?.onCancel(() => stopping.abort());
    const silence = silenceOf(this.line.fileMoves, PATIENCE).subscribe(() =>
      stopping.abort(new SilentLineException(url)),
    );
    try {
      return await this.receive(url, stopping.signal);
    } catch (error) {
      throw error instanceof HttpErrorResponse
        ? error
        : new HttpErrorResponse({ url, status: 0, error });
    } finally {
      silence.unsubscribe();
    }
  }

  private async receive(url: string, signal: AbortSignal): Promise<Blob> {
    const answer = await fetch(url, { signal });
    if (!answer.ok) throw new HttpErrorResponse({ url, status: answer.status });
    const parts: Uint8Array<ArrayBuffer>[] = [];
    const reader = answer.body?.getReader();
    for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
      parts.push(part.value);
      this.line.fileMoves.next();
    }
    return new Blob(parts, { type: answer.headers.get('Content-Type') ?? '' });
  }
}
