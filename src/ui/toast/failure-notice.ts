import { ErrorHandler, inject, Injectable } from '@angular/core';
import { InternetConnectionDeclineException } from '@/core/errors';
import { ToastService } from './toast-service';

/** Says that something went wrong where a customer would only see that nothing happens. */
@Injectable({ providedIn: 'root' })
export class FailureNotice {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly toastService = inject(ToastService);

  /** Answers nothing where the work has failed. */
  async watch<Value>(work: () => Promise<Value>): Promise<Value | undefined> {
    try {
      return await work();
    } catch (failure) {
      this.errorHandler.handleError(failure);
      // Whoever has declined to connect knows why it ends here.
      if (!(failure instanceof InternetConnectionDeclineException)) {
        this.toastService.translateAndDisplayMessage('COMMON.ERROR.DESCRIPTION');
      }
      return undefined;
    }
  }
}
