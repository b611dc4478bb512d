import { createButton, createElement } from '../sheet/element';
import { closeSheet, openQuestion } from '../sheet/sheet';
import { letApplicationWrite } from './device-lock';
import { startText } from './start-texts';

/** A window whose build the server has exchanged can't load what it has not opened yet. */
export function watchMissingParts(): void {
  let isAsking = false;
  navigator.serviceWorker.addEventListener('message', ({ data }: MessageEvent<unknown>) => {
    if (data !== 'part-missing' || isAsking) return;
    isAsking = true;
    void offerNewStart().finally(() => (isAsking = false));
  });
}

/** What writes the open project may be missing, too. */
async function offerNewStart(): Promise<void> {
  const isWritten = await letApplicationWrite();
  const content = () =>
    createElement(
      'div',
      { className: 'device-actions' },
      createElement('p', {}, startText(isWritten ? 'renewed' : 'renewedUnsaved')),
      ...(isWritten ? safeActions() : riskyActions()),
    );
  await openQuestion({ id: 'new-start', title: () => startText('renewedTitle'), content });
}

const startAnew = (): void => location.replace('/');

const safeActions = (): HTMLElement[] => [
  createButton(startText('startAnew'), startAnew, 'primary'),
  createButton(startText('later'), closeSheet),
];

const riskyActions = (): HTMLElement[] => [
  createButton(startText('stay'), closeSheet, 'primary'),
  createButton(startText('startAnyway'), startAnew),
];
