import { droppedFiles } from './file-choice';
import { takeFiles } from './gallery-section';

const carriesFiles = (transfer: DataTransfer | null): transfer is DataTransfer =>
  transfer?.types.includes('Files') ?? false;

const take = async (transfer: DataTransfer): Promise<void> =>
  takeFiles(await droppedFiles(transfer));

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
