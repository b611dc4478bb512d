import { isWebkit } from '@/core/dom/webkit';
import { DeviceErrorCode, hasErrorCode } from '../errors';
import { askForFiles } from '../gallery/file-choice';
import { createButton, createElement } from '../sheet/element';
import { addSheetSection } from '../sheet/sheet';
import { letApplicationWrite } from '../start/device-lock';
import { deviceLanguage } from '../texts';
import { BACKUP_ENDING, createBackup, hasWork, openBackup } from './project-backup';
import { hasUnsavedWork } from './project-lists';
import { storageText } from './storage-texts';

addSheetSection({ id: 'storage', title: () => storageText('title'), content: createContent });

function createContent(): HTMLElement {
  const content = createElement('div', { className: 'device-storage' });
  void showUsage(content);
  return content;
}

async function showUsage(content: HTMLElement): Promise<void> {
  const [{ usage = 0, quota = 0 }, isKept, canSave] = await Promise.all([
    navigator.storage.estimate(),
    navigator.storage.persisted(),
    hasWork(),
  ]);
  const text = storageText('usage', { used: sizeText(usage), free: sizeText(quota - usage) });
  const bar = createElement('progress', { max: quota, value: usage });
  bar.setAttribute('aria-label', text);
  const notKept = isWebkit() ? 'keptForDays' : 'notKept';
  const note = createElement('p', {}, storageText(isKept ? 'kept' : notKept));
  note.setAttribute('role', 'status');
  const actions = createElement('div', { className: 'device-actions' });
  if (!isKept) actions.append(createButton(storageText('keep'), () => keepStorage(content, note)));
  if (canSave) actions.append(createButton(storageText('save'), () => saveBackup(note)));
  actions.append(createButton(storageText('open'), () => chooseBackup(note)));
  content.replaceChildren(createElement('p', {}, text), bar, note, actions);
}

async function keepStorage(content: HTMLElement, note: HTMLElement): Promise<void> {
  if (await navigator.storage.persist()) await showUsage(content);
  else note.textContent = storageText('keepRefused');
}

async function saveBackup(note: HTMLElement): Promise<void> {
  note.textContent = storageText('wait');
  const backup = await createBackup().catch(() => undefined);
  note.textContent = storageText(backup ? 'photosLeftOut' : 'saveFailed');
  if (!backup) return;
  offerFile(backup);
  await letApplicationWrite();
  if (await hasUnsavedWork()) note.prepend(`${storageText('unsavedLeftOut')} `);
}

function offerFile(backup: Blob): void {
  const href = URL.createObjectURL(backup);
  const date = new Date().toISOString().slice(0, 10);
  createElement('a', { href, download: storageText('fileName', { date }) + BACKUP_ENDING }).click();
  setTimeout(() => URL.revokeObjectURL(href), 60_000);
}

async function chooseBackup(note: HTMLElement): Promise<void> {
  const [file] = await askForFiles({ accept: BACKUP_ENDING });
  if (file) await takeBackup(file, note);
}

async function takeBackup(file: File, note: HTMLElement): Promise<void> {
  note.textContent = storageText('wait');
  try {
    const { newProjects: count, hasNewDesigns } = await openBackup(file);
    const withoutProjects = hasNewDesigns ? 'designsOpened' : 'nothingNew';
    note.textContent = storageText(count > 0 ? 'opened' : withoutProjects, { count });
  } catch (error) {
    const isFull = hasErrorCode(error, DeviceErrorCode.NoDiskSpace);
    note.textContent = storageText(isFull ? 'full' : 'unreadable');
  }
  // As after a visit to another application, which may have brought files.
  document.dispatchEvent(new Event('resume'));
}

function sizeText(bytes: number): string {
  const isLarge = bytes >= 1e9;
  const format = new Intl.NumberFormat(deviceLanguage(), {
    style: 'unit',
    unit: isLarge ? 'gigabyte' : 'megabyte',
    maximumFractionDigits: isLarge ? 1 : 0,
  });
  return format.format(bytes / (isLarge ? 1e9 : 1e6));
}
