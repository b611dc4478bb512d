import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

const EMPTY_LIST = 'COMMON.NO_ITEMS_FOUND';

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
    const text: string = this.translateService.instant(EMPTY_LIST);
    // A device without texts is a new one, whose customer waits for the countries.
    if (text === EMPTY_LIST) return;
    const { NgSelectConfig } = await import('@ng-select/ng-select');
    this.injector.get(NgSelectConfig).notFoundText = text;
  }
}
