import { ErrorHandler, inject, Injectable } from '@angular/core';
import { CrashReportClient } from './crash-report-client';

/** Reports what nobody caught, beside writing it to the console. */
@Injectable()
export class CrashReportErrorHandler extends ErrorHandler {
  private readonly crashReportClient = inject(CrashReportClient);

  override handleError(error: unknown): void {
    super.handleError(error);
    this.crashReportClient.captureUncaught(error);
  }
}
