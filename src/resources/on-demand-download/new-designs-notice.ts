import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { OnDemandBundleType } from '@/backend/rest/models';
import { ToastService } from '@/ui/toast/toast-service';

/** Says that designs have come; of a template only once a project has it, for that can be refused. */
@Injectable({ providedIn: 'root' })
export class NewDesignsNotice {
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);
  private readonly unusedTemplates = new Set<string>();

  tellDownloaded(type: OnDemandBundleType, bundleIds: readonly string[]): void {
    if (type === 'Template') bundleIds.forEach((id) => this.unusedTemplates.add(id));
    else this.tell(bundleIds.length);
  }

  tellUsed(templateId: string): void {
    if (this.unusedTemplates.delete(templateId)) this.tell(1);
  }

  private tell(count: number): void {
    const key = 'ON_DEMAND_RESOURCES.DOWNLOAD.RESOURCES_DOWNLOADED';
    this.toastService.displayMessage(String(this.translateService.instant(key, { count })));
  }
}
