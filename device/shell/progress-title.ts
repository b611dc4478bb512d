import { currentProgress, watchProgress } from '../gallery/gallery-progress';
import { nativeText } from '../plugins/translation-sync';

/**
 * While photos are taken in and the customer looks elsewhere, the page's title tells how far it
 * is, as a phone's notification would.
 */
export function showProgressInTitle(): void {
  const title = document.title;
  const update = async () => {
    const text = (await nativeText('scanner.notification.title')) ?? title;
    const progress = document.hidden ? currentProgress() : undefined;
    const isShown = progress?.state === 'running';
    document.title = isShown ? `${progress.done}/${progress.total} ${text}` : title;
  };
  watchProgress(() => void update());
  document.addEventListener('visibilitychange', () => void update());
}
