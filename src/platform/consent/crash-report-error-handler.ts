import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { InternetConnectionDeclineException, isMissingPart } from '@/core/errors';
import { MissingParts } from '../builds/missing-parts';
import { CrashReportClient } from './crash-report-client';

/** Reports what nobody caught, beside writing it to the console. */
@Injectable()
export class CrashReportErrorHandler extends ErrorHandler {
  private readonly crashReportClient = inject(CrashReportClient);
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    // The customer has been asked for a connection, and has answered.
    if (error instanceof InternetConnectionDeclineException) return;
    super.handleError(error);
    this.crashReportClient.captureUncaught(error);
    // Created only now: the router, which toasts follow, needs this handler itself.
    if (isMissingPart(error)) void this.injector.get(MissingParts).tell(error);
  }
}
