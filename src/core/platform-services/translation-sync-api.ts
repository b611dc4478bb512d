export interface NativeTranslation {
  readonly id: string;
  readonly value: string;
}

/** Hands texts to the native side, which shows them in its notifications. */
export abstract class TranslationSyncApi {
  abstract updateTranslations(translations: readonly NativeTranslation[]): Promise<void>;
}
