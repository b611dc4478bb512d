import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { TranslationSyncApi } from '@/core/platform-services/translation-sync-api';
import { OfflineResourceTranslateService } from '@/ui/offline-texts/offline-resource-translate-service';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

/** The notification that the device shows while it looks through the photos. */
const KEYS_BY_ID = {
  'scanner.notification.channelName': 'SCANNER.NOTIFICATION.CHANNEL_NAME',
  'scanner.notification.title': 'SCANNER.NOTIFICATION.TITLE',
  'scanner.notification.text': 'SCANNER.NOTIFICATION.TEXT',
};

@Injectable({ providedIn: 'root' })
@NamedLogger('TranslationSyncService')
export class TranslationSyncService implements DesignerOnAppInit {
  private readonly offlineTexts = inject(OfflineResourceTranslateService);
  private readonly translationSyncApi = inject(TranslationSyncApi);
  private readonly logger = inject(Logger);

  async onAppInit(): Promise<void> {
    const translations = Object.entries(KEYS_BY_ID).flatMap(([id, key]) => {
      const value = this.offlineTexts.getTranslationWithoutDefault(key);
      return value === undefined ? [] : [{ id, value }];
    });
    if (translations.length === Object.keys(KEYS_BY_ID).length) {
      await this.translationSyncApi.updateTranslations(translations);
    } else {
      this.logger.info(
        this,
        'not syncing translations because some are missing or locale is not set',
      );
    }
  }
}
