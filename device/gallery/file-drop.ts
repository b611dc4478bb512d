import { openSheet } from '../sheet/sheet';
import { droppedFiles } from './file-choice';
import { setGalleryAccess } from './gallery-access';
import { importFiles } from './import-photos';

/** The application's own drop areas come first. */
const isForApplication = ({ target }: Event): boolean =>
  target instanceof Element && target.closest('lv-image-selector') !== null;

const carriesFiles = (transfer: DataTransfer | null): transfer is DataTransfer =>
  transfer?.types.includes('Files') ?? false;

async function take(transfer: DataTransfer): Promise<void> {
  const files = await droppedFiles(transfer);
  if (files.length === 0) return;
  setGalleryAccess('granted');
  void openSheet();
  await importFiles(files);
}

addEventListener('dragover', (event) => {
  if (carriesFiles(event.dataTransfer) && !isForApplication(event)) event.preventDefault();
});

addEventListener('drop', (event) => {
  if (!carriesFiles(event.dataTransfer) || isForApplication(event)) return;
  event.preventDefault();
  void take(event.dataTransfer);
});

addEventListener('paste', ({ clipboardData }) => {
  if (carriesFiles(clipboardData)) void take(clipboardData);
});
