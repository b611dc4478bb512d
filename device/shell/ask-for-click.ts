import { createButton, createElement } from '../sheet/element';
import { closeSheet, openQuestion } from '../sheet/sheet';
import { shellText } from './shell-texts';

/** Offers the page as a button, because a browser opens windows only after a click. */
export const askForClick = (open: () => void): Promise<void> =>
  openQuestion({
    id: 'open-page',
    title: () => shellText('openPage'),
    content: () => {
      const openAndClose = () => {
        open();
        closeSheet();
      };
      return createElement(
        'div',
        { className: 'device-actions' },
        createElement('p', {}, shellText('blocked')),
        createButton(shellText('open'), openAndClose, 'primary'),
      );
    },
  });
