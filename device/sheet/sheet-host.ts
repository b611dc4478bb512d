import { sheetStyles } from './sheet-styles';

let root: ShadowRoot | undefined;

/**
 * What the device shows stands beside the application, as a phone's system dialogs do. Styles do
 * not pass in either direction, only the theme's custom properties come in.
 */
export function sheetRoot(): ShadowRoot {
  root ??= createRoot();
  // Whatever has emptied the page must not take the device's questions along.
  if (!root.host.isConnected) document.body.append(root.host);
  return root;
}

function createRoot(): ShadowRoot {
  const host = document.createElement('device-sheet');
  const created = host.attachShadow({ mode: 'open' });
  const styles = new CSSStyleSheet();
  styles.replaceSync(sheetStyles);
  created.adoptedStyleSheets = [styles];
  return created;
}
