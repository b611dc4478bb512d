import { droppedFiles } from './file-choice';
import { takeFiles } from './gallery-section';

const carriesFiles = (transfer: DataTransfer | null): transfer is DataTransfer =>
  transfer?.types.includes('Files') ?? false;

let latest = Promise.resolve();

/** Answers when the photos that were dropped last are there. */
export const whenDropIsTaken = (): Promise<void> => latest;

const take = async (transfer: DataTransfer): Promise<void> =>
  takeFiles(await droppedFiles(transfer));

// Before the application, whose drop areas then ask for the photos.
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
    latest = take(event.dataTransfer);
  },
  { capture: true },
);

addEventListener('paste', ({ clipboardData }) => {
  if (carriesFiles(clipboardData)) void take(clipboardData);
});
