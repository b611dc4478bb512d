import { Injectable, signal } from '@angular/core';
import { injectWhenCalled } from '@/core/inject-when-called';
import type { UserAction } from '../actions/user-action';

// Customers never export designs, so the code for it comes with the first one.

@Injectable({ providedIn: 'root' })
export class ExportPredefinedPageLayoutAction implements UserAction {
  private readonly pageLayoutExport = injectWhenCalled(
    async () => (await import('./page-layout-export')).PageLayoutExport,
  );

  readonly canExecute = signal(true);

  async __execute(): Promise<void> {
    await (await this.pageLayoutExport()).download();
  }
}

@Injectable({ providedIn: 'root' })
export class ExportProjectTemplateAction implements UserAction {
  private readonly projectTemplateExport = injectWhenCalled(
    async () => (await import('./project-template-export')).ProjectTemplateExport,
  );

  readonly canExecute = signal(true);

  async __execute(): Promise<void> {
    await (await this.projectTemplateExport()).download();
  }
}
