import { ErrorHandler, inject, Injectable } from '@angular/core';
import { InternetConnectionDeclineException } from '@/core/errors';
import { CrashReportClient } from './crash-report-client';

/** Reports what nobody caught, beside writing it to the console. */
@Injectable()
export class CrashReportErrorHandler extends ErrorHandler {
  private readonly crashReportClient = inject(CrashReportClient);

  override handleError(error: unknown): void {
    // The customer has been asked for a connection, and has answered.
    if (error instanceof InternetConnectionDeclineException) return;
    super.handleError(error);
    this.crashReportClient.captureUncaught(error);
  }
}
