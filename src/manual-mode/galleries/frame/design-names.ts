import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { designName } from '@/resources/on-demand/design-name';

/** What designs of the shop are called. Their pictures alone say nothing to a screen reader. */
@Injectable({ providedIn: 'root' })
export class DesignNames {
  private readonly translateService = inject(TranslateService);

  /** A design without a name is called by the text of its kind, which takes its place. */
  nameOf(bundleId: string, textOfKind: string, place: number): string {
    return (
      designName(this.translateService, bundleId) ??
      this.translateService.instant(textOfKind, { place })
    );
  }
}
