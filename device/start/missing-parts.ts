import { createButton, createElement } from '../sheet/element';
import { closeSheet, openQuestion } from '../sheet/sheet';
import { sleep } from '../sleep';
import { letApplicationWrite } from './device-lock';
import { startText } from './start-texts';

/** In milliseconds. A line may be up and say nothing. */
const PATIENCE = 4000;

let isAsking = false;
const missed = new Set<string>();

/** A window whose build the server has exchanged can't load what it has not opened yet. */
export function watchMissingParts(): void {
  navigator.serviceWorker.addEventListener('message', ({ data }: MessageEvent<unknown>) => {
    if (data === 'part-missing') ask();
  });
}

/**
 * Some browsers never fetch again what did not come once, however well the line is. Answers whether
 * the customer is asked to start anew.
 */
export async function notePartMissing(failure: string): Promise<boolean> {
  if (missed.has(failure) && (await isServerThere()) && !(await isFetchedAgain(failure))) ask();
  missed.add(failure);
  return isAsking;
}

const isServerThere = (): Promise<boolean> =>
  fetch('/', { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) }).then(
    ({ ok }) => ok,
    () => false,
  );

/** The line may have come back a moment ago. Browsers that never fetch a part again say so at once. */
function isFetchedAgain(failure: string): Promise<boolean> {
  const part = failure.split(' ').at(-1) ?? '';
  return Promise.race([
    import(/* @vite-ignore */ part).then(
      () => true,
      () => false,
    ),
    sleep(PATIENCE).then(() => true),
  ]);
}

function ask(): void {
  if (isAsking) return;
  isAsking = true;
  void offerNewStart().finally(() => (isAsking = false));
}

/** What writes the open project may be missing, too. */
async function offerNewStart(): Promise<void> {
  const isWritten = await letApplicationWrite();
  const content = () =>
    createElement(
      'div',
      { className: 'device-actions' },
      createElement('p', {}, startText(isWritten ? 'newStart' : 'newStartUnsaved')),
      ...(isWritten ? safeActions() : riskyActions()),
    );
  await openQuestion({ id: 'new-start', title: () => startText('newStartTitle'), content });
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
