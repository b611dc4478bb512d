import { HttpErrorResponse, HttpEventType, type HttpInterceptorFn } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  elementAt,
  interval,
  map,
  merge,
  type Observable,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { SilentLineException } from '@/core/errors';
import { isForPictures } from './picture-requests';

/** How long no byte may come. */
export const PATIENCE = 15_000;
/** On a slow line the end of a project is long on its way, and the shop has to work with all of it. */
const PATIENCE_AFTER_SENDING = 60_000;
const PATIENCE_WITHOUT_NEED = 4000;
/** A line that has been silent once must show soon that it isn't any more. */
const PATIENCE_AFTER_SILENCE = 500;
const BEAT = 500;

/** A line may be up and still bring nothing for minutes. */
@Injectable({ providedIn: 'root' })
export class SilentLine {
  private steps = 0;
  private isSilent = false;

  /** Files share the line, so whatever else is asked for may have to wait for them. */
  readonly fileMoves = new Subject<void>();

  /** For steps that can do without the shop: meanwhile questions to it end soon, and ask nobody. */
  async giveUpSoonDuring<Answer>(step: () => Promise<Answer>): Promise<Answer> {
    this.steps++;
    try {
      return await step();
    } finally {
      this.steps--;
    }
  }

  /** Missing while the shop is needed. */
  get patience(): number | undefined {
    if (this.steps === 0) return undefined;
    return this.isSilent ? PATIENCE_AFTER_SILENCE : PATIENCE_WITHOUT_NEED;
  }

  note(isSilent: boolean): void {
    this.isSilent = isSilent;
  }
}

/**
 * Emits when nothing has moved for so long. A page that slept finds all timers due before any answer,
 * so beats are counted.
 */
export const silenceOf = (moves: Observable<void>, patience: number): Observable<unknown> =>
  moves.pipe(
    startWith(undefined),
    switchMap(() => interval(BEAT).pipe(elementAt(patience / BEAT - 1))),
  );

/** A silent line counts as a lost connection; what moves, however slowly, goes on. */
export const silentLineInterceptor: HttpInterceptorFn = (request, next) => {
  const line = inject(SilentLine);
  const isFile = request.responseType !== 'json';
  const short = isFile ? undefined : line.patience;
  const isSending = request.body !== null && !isForPictures(request);
  const patience = short ?? (isSending ? PATIENCE_AFTER_SENDING : PATIENCE);
  const moves = isFile ? line.fileMoves : new Subject<void>();
  const silence = silenceOf(merge(moves, line.fileMoves), patience).pipe(
    map(() => {
      if (short) line.note(true);
      const error = new SilentLineException(request.url);
      throw short ? error : new HttpErrorResponse({ url: request.url, status: 0, error });
    }),
  );
  return next(request.clone({ reportProgress: true })).pipe(
    tap(({ type }) => {
      if (type === HttpEventType.Sent) return;
      if (short) line.note(false);
      moves.next();
    }),
    takeUntil(silence),
  );
};
