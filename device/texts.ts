type DeviceLanguage = 'de' | 'cs' | 'sk';

type TextTable<Key extends string> = Readonly<
  Record<DeviceLanguage, Readonly<Record<Key, string>>>
>;

/**
 * Texts of the device itself, which must be there before the application has any. Answers a function
 * that gives a text in the language the page speaks now; `{name}` stands for the value of that name.
 */
export const deviceTexts =
  <Key extends string>(table: TextTable<Key>) =>
  (key: Key, values: Readonly<Record<string, string | number>> = {}): string =>
    table[deviceLanguage()][key].replace(/\{(\w+)\}/g, (_, name: string) => String(values[name]));

const REMEMBERED = 'device.language';

/** That of the chosen country; before the choice the browser's own counts. */
export function deviceLanguage(): DeviceLanguage {
  const language = (localStorage.getItem(REMEMBERED) ?? navigator.language).slice(0, 2);
  return language === 'cs' || language === 'sk' ? language : 'de';
}

/** Follows the language that the application writes into the page, also for the next start. */
export function followPageLanguage(): void {
  const observer = new MutationObserver(() => {
    localStorage.setItem(REMEMBERED, document.documentElement.lang);
  });
  observer.observe(document.documentElement, { attributeFilter: ['lang'] });
}
