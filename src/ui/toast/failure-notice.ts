import { ErrorHandler, inject, Injectable } from '@angular/core';
import { InternetConnectionDeclineException } from '@/core/errors';
import { ToastService } from './toast-service';

/** Says that something went wrong where a customer would only see that nothing happens. */
@Injectable({ providedIn: 'root' })
export class FailureNotice {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly toastService = inject(ToastService);

  async watch(work: () => Promise<void>): Promise<void> {
    try {
      await work();
    } catch (failure) {
      this.errorHandler.handleError(failure);
      // Whoever has declined to connect knows why it ends here.
      if (failure instanceof InternetConnectionDeclineException) return;
      this.toastService.translateAndDisplayMessage('COMMON.ERROR.DESCRIPTION');
    }
  }
}
