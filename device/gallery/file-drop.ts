import { openSheet } from '../sheet/sheet';
import { droppedFiles } from './file-choice';
import { setGalleryAccess } from './gallery-access';
import { importFiles } from './import-photos';

const carriesFiles = (transfer: DataTransfer | null): transfer is DataTransfer =>
  transfer?.types.includes('Files') ?? false;

async function take(transfer: DataTransfer): Promise<void> {
  const files = await droppedFiles(transfer);
  if (files.length === 0) return;
  setGalleryAccess('granted');
  void openSheet();
  await importFiles(files);
}

// Before the application, whose own drop areas take photos only from the gallery.
addEventListener(
  'dragover',
  (event) => {
    if (carriesFiles(event.dataTransfer)) event.preventDefault();
  },
  { capture: true },
);

addEventListener(
  'drop',
  (event) => {
    if (!carriesFiles(event.dataTransfer)) return;
    event.preventDefault();
    void take(event.dataTransfer);
  },
  { capture: true },
);

addEventListener('paste', ({ clipboardData }) => {
  if (carriesFiles(clipboardData)) void take(clipboardData);
});
