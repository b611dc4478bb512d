import { registerDevicePlugin } from '../register';
import { readSetting, writeSetting } from '../storage/settings';

interface NativeText {
  readonly id: string;
  readonly value: string;
}

const SETTING = 'native-texts';

/** Keeps the texts that the application gives to the device, for its notices. */
const translationSyncPlugin = {
  async updateTranslations({ translations }: { translations: NativeText[] }): Promise<void> {
    const texts = Object.fromEntries(translations.map(({ id, value }) => [id, value]));
    // The device has texts of its own, so a full disk is no reason to stop the start.
    await writeSetting(SETTING, JSON.stringify(texts)).catch(() => undefined);
  },
};

/** The text given for an id such as "scanner.notification.title", if there was one. */
export async function nativeText(id: string): Promise<string | undefined> {
  const texts = JSON.parse((await readSetting(SETTING)) ?? '{}') as Record<string, string>;
  return texts[id];
}

registerDevicePlugin('TranslationSync', translationSyncPlugin);
