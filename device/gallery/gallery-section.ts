import { fileAddress } from '../files-address';
import type { SampleAlbum } from '../samples/sample-albums';
import { createButton, createElement } from '../sheet/element';
import { addSheetSection, closeSheet } from '../sheet/sheet';
import { chooseFiles } from './file-choice';
import { galleryAccess, setGalleryAccess } from './gallery-access';
import { currentProgress, type GalleryProgress, watchProgress } from './gallery-progress';
import { galleryText } from './gallery-texts';
import { importFiles } from './import-photos';
import { copyPath } from './photo-copies';
import { type GalleryAlbum, listAlbums, removeAlbum } from './photo-table';
import { createProgressView } from './progress-view';

export const GALLERY_SECTION = 'gallery';

addSheetSection({ id: GALLERY_SECTION, title: () => galleryText('title'), content: createContent });

/** The section in the state the gallery is in: question, work under way, or albums. */
function createContent(): HTMLElement {
  const content = createElement('div', { className: 'device-gallery' });
  const isQuestion = galleryAccess() === 'ask';
  const progressView = createProgressView();
  const show = (): void => {
    const progress = currentProgress();
    if (progress?.state === 'running') progressView.show(content, progress);
    else if (galleryAccess() === 'granted') void showAlbums(content, isQuestion);
    else {
      content.replaceChildren(
        createElement('p', {}, galleryText('question')),
        choiceButtons(isQuestion),
      );
    }
  };
  const stopWatching = watchProgress((progress) => {
    if (!content.isConnected) return stopWatching();
    if (isQuestion && progress.state === 'finished' && progress.skipped.length === 0) closeSheet();
    else show();
  });
  show();
  return content;
}

function choiceButtons(isQuestion: boolean): HTMLElement {
  const buttons = [
    createButton(galleryText('choosePhotos'), () => addFiles('photos'), 'primary'),
    createButton(galleryText('chooseFolder'), () => addFiles('folder')),
    createButton(galleryText('samples'), () => allow(() => drawSamples())),
  ];
  if (isQuestion) buttons.push(createButton(galleryText('notNow'), closeSheet));
  return createElement('div', { className: 'device-actions' }, ...buttons);
}

async function addFiles(kind: 'photos' | 'folder'): Promise<void> {
  const files = await chooseFiles(kind);
  if (files.length > 0) await allow(() => importFiles(files));
}

/** The albums' drawing is only loaded when somebody wants to see it. */
export async function drawSamples(only?: SampleAlbum): Promise<void> {
  const { addSampleAlbums } = await import('../samples/add-sample-albums');
  await addSampleAlbums(only);
}

async function allow(addPhotos: () => Promise<void>): Promise<void> {
  setGalleryAccess('granted');
  await addPhotos();
}

async function showAlbums(content: HTMLElement, isQuestion: boolean): Promise<void> {
  const albums = await listAlbums();
  if (currentProgress()?.state === 'running') return;
  const notes = progressNotes(currentProgress()).map((note) => createElement('p', {}, note));
  const list = createElement('ul', { className: 'device-albums' }, ...albums.map(albumRow));
  const actions = choiceButtons(false);
  if (isQuestion && albums.length > 0) {
    actions.prepend(createButton(galleryText('proceed'), closeSheet, 'primary'));
  } else if (albums.length > 0) {
    actions.append(createButton(galleryText('withdraw'), withdrawAccess));
  }
  content.replaceChildren(...notes, list, actions);
}

function withdrawAccess(): void {
  setGalleryAccess('denied');
  closeSheet();
}

function progressNotes(progress: GalleryProgress | undefined): string[] {
  if (!progress) return [];
  const notes: string[] = [];
  if (progress.state === 'full') notes.push(galleryText('full'));
  if (progress.skipped.length > 0) {
    notes.push(galleryText('skipped', { names: progress.skipped.join(', ') }));
  }
  if (progress.done > progress.skipped.length) notes.push(galleryText('reopen'));
  return notes;
}

function albumRow({ id, title, numberOfImages, previewImage }: GalleryAlbum): HTMLElement {
  const row = createElement(
    'li',
    {},
    createElement('img', { src: fileAddress(copyPath(previewImage.data, 'small')), alt: '' }),
    createElement('strong', {}, title),
    createElement('span', {}, galleryText('photoCount', { count: numberOfImages })),
  );
  const remove = createButton(galleryText('remove'), () => {
    const confirm = createButton(galleryText('confirmRemove'), async () => {
      await removeAlbum(id);
      row.remove();
    });
    remove.replaceWith(createElement('span', {}, galleryText('removeHint')), confirm);
    confirm.focus();
  });
  remove.setAttribute('aria-label', galleryText('removeAlbum', { album: title }));
  row.append(remove);
  return row;
}
