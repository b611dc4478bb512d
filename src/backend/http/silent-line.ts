import { HttpEventType, type HttpInterceptorFn } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { tap, throwError, timeout } from 'rxjs';
import { SilentLineException } from '@/core/errors';

/** How long no byte may come. */
const PATIENCE = 4000;
/** A line that has been silent once must show soon that it isn't any more. */
const PATIENCE_AFTER_SILENCE = 500;

/** For steps that can do without the shop: a line may be up and still bring nothing for minutes. */
@Injectable({ providedIn: 'root' })
export class SilentLine {
  private steps = 0;
  private isSilent = false;

  /** Meanwhile requests end soon when nothing comes. */
  async giveUpSoonDuring<Answer>(step: () => Promise<Answer>): Promise<Answer> {
    this.steps++;
    try {
      return await step();
    } finally {
      this.steps--;
    }
  }

  get patience(): number | undefined {
    if (this.steps === 0) return undefined;
    return this.isSilent ? PATIENCE_AFTER_SILENCE : PATIENCE;
  }

  note(isSilent: boolean): void {
    this.isSilent = isSilent;
  }
}

export const silentLineInterceptor: HttpInterceptorFn = (request, next) => {
  const line = inject(SilentLine);
  const { patience } = line;
  // Files share the line, and each may have to wait for the others.
  if (patience === undefined || request.responseType !== 'json') return next(request);
  const giveUp = () => {
    line.note(true);
    return throwError(() => new SilentLineException(request.url));
  };
  return next(request.clone({ reportProgress: true })).pipe(
    tap(({ type }) => {
      if (type !== HttpEventType.Sent) line.note(false);
    }),
    timeout({ each: patience, with: giveUp }),
  );
};
