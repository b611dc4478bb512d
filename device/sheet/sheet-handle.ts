import { createButton } from './element';
import { openSheet } from './sheet';
import { sheetRoot } from './sheet-host';
import { sheetText } from './sheet-texts';

/** The small handle at the screen's edge that opens the sheet at any time. */
export function addSheetHandle(): void {
  const handle = createButton('', () => openSheet(), 'handle');
  const name = () => handle.setAttribute('aria-label', sheetText('open'));
  name();
  new MutationObserver(name).observe(document.documentElement, { attributeFilter: ['lang'] });
  sheetRoot().append(handle);
}
