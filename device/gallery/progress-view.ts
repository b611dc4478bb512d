import { fileAddress } from '../files-address';
import { createButton, createElement } from '../sheet/element';
import { closeSheet } from '../sheet/sheet';
import { endProgress, type GalleryProgress } from './gallery-progress';
import { galleryText } from './gallery-texts';
import { copyPath } from './photo-copies';

const SHOWN_PHOTOS = 12;

interface ProgressView {
  show(content: HTMLElement, progress: GalleryProgress): void;
}

/** Work under way with its newest photos. It is built once, so that its buttons stay in place. */
export function createProgressView(isQuestion: boolean): ProgressView {
  const photos = createElement('div', { className: 'device-photos' });
  const text = createElement('p');
  const bar = createElement('progress');
  const proceed = createButton(galleryText('proceed'), closeSheet, 'primary');
  const stop = createButton(galleryText('stop'), () => endProgress('stopped'));
  const actions = createElement('div', { className: 'device-actions' }, proceed, stop);
  return {
    show(content, { kind, done, total, latest }) {
      if (!photos.isConnected) content.replaceChildren(photos, text, bar, actions);
      text.textContent = galleryText(kind === 'samples' ? 'drawing' : 'import', { done, total });
      bar.setAttribute('aria-label', text.textContent);
      bar.max = total;
      bar.value = done;
      // Who goes on before all chosen photos are there would do so with a part of them.
      proceed.hidden = done === 0 || (isQuestion && kind === 'import');
      if (latest) addPhoto(photos, fileAddress(copyPath(latest, 'small')));
    },
  };
}

function addPhoto(photos: HTMLElement, src: string): void {
  if (photos.lastElementChild?.getAttribute('src') === src) return;
  photos.append(createElement('img', { src, alt: '' }));
  if (photos.childElementCount > SHOWN_PHOTOS) photos.firstElementChild?.remove();
}
