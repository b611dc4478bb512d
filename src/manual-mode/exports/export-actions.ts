import { inject, Injectable, signal } from '@angular/core';
import { injectWhenCalled } from '@/core/inject-when-called';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ToastService } from '@/ui/toast/toast-service';
import type { UserAction } from '../actions/user-action';

/** Says so when no file comes of it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ExportAttempt')
class ExportAttempt {
  private readonly toastService = inject(ToastService);
  private readonly logger = inject(Logger);

  async make(download: () => Promise<void>): Promise<void> {
    try {
      await download();
    } catch (error) {
      this.logger.error(this, 'export failed', error);
      this.toastService.translateAndDisplayMessage('MANUAL_MODE.TOAST.EXPORT_FAILED');
    }
  }
}

// Customers never export designs, so the code for it comes with the first one.

@Injectable({ providedIn: 'root' })
export class ExportPredefinedPageLayoutAction implements UserAction {
  private readonly attempt = inject(ExportAttempt);
  private readonly pageLayoutExport = injectWhenCalled(
    async () => (await import('./page-layout-export')).PageLayoutExport,
  );

  readonly canExecute = signal(true);

  async __execute(): Promise<void> {
    await this.attempt.make(async () => (await this.pageLayoutExport()).download());
  }
}

@Injectable({ providedIn: 'root' })
export class ExportProjectTemplateAction implements UserAction {
  private readonly attempt = inject(ExportAttempt);
  private readonly projectTemplateExport = injectWhenCalled(
    async () => (await import('./project-template-export')).ProjectTemplateExport,
  );

  readonly canExecute = signal(true);

  async __execute(): Promise<void> {
    await this.attempt.make(async () => (await this.projectTemplateExport()).download());
  }
}
