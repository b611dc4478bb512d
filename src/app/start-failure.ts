import { languageOfLocale } from '@/core/tenant';
import { offlineTexts } from '@/ui/offline-texts/offline-texts';

/** The last resort when the application cannot start: plain elements that need nothing of it. */
export function showStartFailure(page: Document): void {
  const language = languageOfLocale(page.documentElement.lang.replace('-', '_')) ?? 'de';
  const textOf = (key: string): string => offlineTexts[key]?.[language] ?? key;
  const message = page.createElement('main');
  message.className = 'start-failure';
  message.append(
    withText(page.createElement('h1'), textOf('ERROR.TITLE')),
    withText(page.createElement('p'), textOf('ERROR.DESCRIPTION')),
    retryButton(page, textOf('ERROR.TRY_AGAIN')),
  );
  page.querySelector('lv-root')?.replaceChildren(message);
}

/** Later screens that do not come leave the customer on the one that is open. */
export function showMissingFirstScreen(page: Document): void {
  if (page.querySelector('.start-loader')) showStartFailure(page);
}

function withText(element: HTMLElement, text: string): HTMLElement {
  element.textContent = text;
  return element;
}

function retryButton(page: Document, label: string): HTMLElement {
  const button = withText(page.createElement('button'), label);
  button.addEventListener('click', () => page.location.reload());
  return button;
}
