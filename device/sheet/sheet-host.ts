import { sheetStyles } from './sheet-styles';

let root: ShadowRoot | undefined;

/**
 * What the device shows stands beside the application, as a phone's system dialogs do. Styles do
 * not pass in either direction, only the theme's custom properties come in.
 */
export function sheetRoot(): ShadowRoot {
  root ??= createRoot();
  return root;
}

function createRoot(): ShadowRoot {
  const host = document.createElement('device-sheet');
  const created = host.attachShadow({ mode: 'open' });
  const styles = new CSSStyleSheet();
  styles.replaceSync(sheetStyles);
  created.adoptedStyleSheets = [styles];
  document.body.append(host);
  return created;
}
