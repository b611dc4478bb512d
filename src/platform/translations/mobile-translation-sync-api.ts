import { inject, Injectable } from '@angular/core';
import {
  type NativeTranslation,
  TranslationSyncApi,
} from '@/core/platform-services/translation-sync-api';
import { nativePlugin } from '../native/native-plugin';

export interface TranslationSyncPlugin {
  updateTranslations(options: {
    readonly translations: readonly NativeTranslation[];
  }): Promise<void>;
}

const TRANSLATION_SYNC_PLUGIN = nativePlugin<TranslationSyncPlugin>('TranslationSync');

@Injectable({ providedIn: 'root' })
export class MobileTranslationSyncApi extends TranslationSyncApi {
  private readonly translationSync = inject(TRANSLATION_SYNC_PLUGIN);

  override updateTranslations(translations: readonly NativeTranslation[]): Promise<void> {
    return this.translationSync.updateTranslations({ translations });
  }
}
