import { askForClick } from './ask-for-click';

/**
 * An address outside the application would end it in a browser, where a phone would open another
 * program. It gets a window of its own. Mail and telephone addresses do no harm.
 */
export function openOutsideAddressesBeside(): void {
  if ('navigation' in globalThis) navigation.addEventListener('navigate', openBeside);
  else addEventListener('click', openLinkBeside, { capture: true });
}

function leaves(address: string): boolean {
  const { origin, protocol } = new URL(address);
  return origin !== location.origin && /^https?:$/.test(protocol);
}

function openBeside(event: NavigateEvent): void {
  const address = event.destination.url;
  if (!leaves(address) || !event.cancelable || event.navigationType === 'traverse') return;
  event.preventDefault();
  const open = () => window.open(address, '_blank', 'noopener');
  if (navigator.userActivation.isActive) open();
  else void askForClick(open);
}

/** Some browsers tell of no navigation before it happens, but most begin with a link. */
function openLinkBeside(event: Event): void {
  const link = event.composedPath().find((target) => target instanceof HTMLAnchorElement);
  if (link?.href && leaves(link.href)) Object.assign(link, { target: '_blank', rel: 'noopener' });
}
