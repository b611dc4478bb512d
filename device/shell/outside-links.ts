import { askForClick } from './ask-for-click';

/**
 * An address outside the application would end it in a browser, where a phone would open another
 * program. It gets a window of its own. Mail and telephone addresses do no harm.
 */
export function openOutsideAddressesBeside(): void {
  navigation.addEventListener('navigate', (event) => {
    const { origin, protocol, href } = new URL(event.destination.url);
    const leaves = origin !== location.origin && /^https?:$/.test(protocol);
    if (!leaves || !event.cancelable || event.navigationType === 'traverse') return;
    event.preventDefault();
    const open = () => window.open(href, '_blank', 'noopener');
    if (navigator.userActivation.isActive) open();
    else void askForClick(open);
  });
}
