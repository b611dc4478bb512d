import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { InternetConnectionDeclineException, isMissingPart } from '@/core/errors';
import { OfflineResourceTranslateService } from '../offline-texts/offline-resource-translate-service';
import { ToastService } from './toast-service';

/** Says that something went wrong where a customer would only see that nothing happens. */
@Injectable({ providedIn: 'root' })
export class FailureNotice {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly toastService = inject(ToastService);
  private readonly offlineTexts = inject(OfflineResourceTranslateService);

  /** Answers nothing where the work has failed. */
  async watch<Value>(work: () => Promise<Value>): Promise<Value | undefined> {
    try {
      return await work();
    } catch (failure) {
      this.errorHandler.handleError(failure);
      // Whoever has declined to connect knows why it ends here.
      if (!(failure instanceof InternetConnectionDeclineException)) this.tell(failure);
      return undefined;
    }
  }

  private tell(failure: unknown): void {
    const isLost = failure instanceof HttpErrorResponse && failure.status === 0;
    if (isLost || isMissingPart(failure)) {
      this.toastService.displayMessage(this.offlineTexts.getTranslation('NO_INTERNET.DESCRIPTION'));
    } else this.toastService.translateAndDisplayMessage('COMMON.ERROR.DESCRIPTION');
  }
}
