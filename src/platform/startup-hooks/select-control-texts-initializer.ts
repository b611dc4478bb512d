import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

/** The searchable select control has one text of its own for all places where it stands. */
@Injectable({ providedIn: 'root' })
export class SelectControlTextsInitializer implements DesignerOnAppInit {
  private readonly translateService = inject(TranslateService);
  private readonly injector = inject(Injector);

  async onAppInit(): Promise<void> {
    this.translateService.onTranslationRefresh.subscribe(() => this.translateEmptyList());
  }

  /** The control is loaded beside the first screen, which does without it. */
  private async translateEmptyList(): Promise<void> {
    const { NgSelectConfig } = await import('@ng-select/ng-select');
    const text: string = this.translateService.instant('COMMON.NO_ITEMS_FOUND');
    this.injector.get(NgSelectConfig).notFoundText = text;
  }
}
