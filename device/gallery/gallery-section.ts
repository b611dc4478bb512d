import { canChooseFolders } from '@/core/dom/folder-choice';
import { fileAddress } from '../files-address';
import type { SampleAlbum } from '../samples/sample-albums';
import { createButton, createElement } from '../sheet/element';
import { addSheetSection, closeSheet, openQuestion } from '../sheet/sheet';
import { chooseFiles } from './file-choice';
import { type GalleryAccess, galleryAccess, setGalleryAccess } from './gallery-access';
import { galleryChanges } from './gallery-changes';
import {
  currentProgress,
  type GalleryProgress,
  type SkippedFile,
  watchProgress,
} from './gallery-progress';
import { galleryText } from './gallery-texts';
import { importFiles } from './import-photos';
import { copyPath } from './photo-copies';
import { type GalleryAlbum, listAlbums, removeAlbum } from './photo-table';
import { createProgressView } from './progress-view';

const SECTION = { id: 'gallery', title: () => galleryText('title') };

addSheetSection({ ...SECTION, content: () => createContent(galleryAccess() === 'ask') });

/** Asks for photos, or shows those that come in; answers when the customer can go on. */
export const askForPhotos = (): Promise<void> =>
  openQuestion({ ...SECTION, content: () => createContent(true) });

/** Answers the photos' paths when they are there; the customer sees them come in and can stop it. */
export async function takeFiles(files: readonly File[]): Promise<string[]> {
  if (files.length === 0) return [];
  setGalleryAccess('granted');
  const importing = importFiles(files);
  await askForPhotos();
  return importing;
}

/** The section in the state the gallery is in: question, work under way, or albums. */
function createContent(isQuestion: boolean): HTMLElement {
  const content = createElement('div', { className: 'device-gallery' });
  const progressView = createProgressView(isQuestion);
  const show = (): void => {
    const progress = currentProgress();
    if (progress?.state === 'running') progressView.show(content, progress);
    else if (galleryAccess() !== 'granted') void showQuestion(content, isQuestion);
    else if (isQuestion) showOutcome(content);
    else void showAlbums(content);
  };
  const stopWatching = watchProgress((progress) => {
    if (!content.isConnected) return stopWatching();
    if (isQuestion && isDone(progress)) closeSheet();
    else show();
  });
  show();
  return content;
}

/** Nothing is left to tell. */
const isDone = ({ state, skipped }: GalleryProgress): boolean =>
  (state === 'finished' || state === 'stopped') && skipped.length === 0;

async function showQuestion(content: HTMLElement, isQuestion: boolean): Promise<void> {
  const buttons = choiceButtons();
  if (isQuestion) buttons.push(createButton(galleryText('notNow'), closeSheet));
  else if ((await presentAlbums()).length > 0) {
    buttons.push(createButton(galleryText('allowAgain'), () => changeAccess('granted')));
  }
  content.replaceChildren(createElement('p', {}, galleryText('question')), actions(buttons));
}

/** A disk that was full before the first photo has no room even for an empty gallery. */
export const presentAlbums = (): Promise<GalleryAlbum[]> => listAlbums().catch(() => []);

const actions = (buttons: readonly HTMLElement[]): HTMLElement =>
  createElement('div', { className: 'device-actions' }, ...buttons);

const choiceButtons = (): HTMLElement[] => [
  createButton(galleryText('choosePhotos'), () => addFiles('photos'), 'primary'),
  ...(canChooseFolders()
    ? [createButton(galleryText('chooseFolder'), () => addFiles('folder'))]
    : []),
  createButton(galleryText('samples'), () => allow(() => drawSamples())),
];

async function addFiles(kind: 'photos' | 'folder'): Promise<void> {
  const files = await chooseFiles(kind);
  if (files.length > 0) await allow(() => importFiles(files));
}

/** The albums' drawing is only loaded when somebody wants to see it. */
export async function drawSamples(only?: SampleAlbum): Promise<void> {
  const { addSampleAlbums } = await import('../samples/add-sample-albums');
  await addSampleAlbums(only);
}

async function allow(addPhotos: () => Promise<unknown>): Promise<void> {
  setGalleryAccess('granted');
  await addPhotos();
}

function showOutcome(content: HTMLElement): void {
  const proceed = createButton(galleryText('proceed'), closeSheet, 'primary');
  content.replaceChildren(...progressNotes(currentProgress()), actions([proceed]));
}

async function showAlbums(content: HTMLElement): Promise<void> {
  const albums = await presentAlbums();
  if (currentProgress()?.state === 'running') return;
  const notes = progressNotes(currentProgress());
  const list = createElement('ul', { className: 'device-albums' }, ...albums.map(albumRow));
  const buttons = choiceButtons();
  if (albums.length > 0) {
    buttons.push(createButton(galleryText('withdraw'), () => changeAccess('denied')));
  }
  content.replaceChildren(...notes, list, actions(buttons));
}

function changeAccess(access: GalleryAccess): void {
  setGalleryAccess(access);
  galleryChanges.report();
  closeSheet();
}

function progressNotes(progress: GalleryProgress | undefined): HTMLElement[] {
  if (!progress) return [];
  const { state, skipped } = progress;
  const reasons = ['noPhoto', 'unreadable', 'tooLarge'] as const;
  const notes = reasons.map((reason) => skippedNote(skipped, reason));
  if (state === 'full' || state === 'noise') {
    notes.unshift(createElement('p', {}, galleryText(state)));
  }
  return notes.filter((note) => note !== undefined);
}

/** One line for any number of files; their names are there for whoever wants to look. */
function skippedNote(
  files: readonly SkippedFile[],
  reason: SkippedFile['reason'],
): HTMLElement | undefined {
  const names = files.filter((file) => file.reason === reason).map(({ name }) => name);
  if (names.length === 0) return undefined;
  const summary = createElement('summary', {}, galleryText(reason, { count: names.length }));
  return createElement('details', {}, summary, createElement('p', {}, names.join('\n')));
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
