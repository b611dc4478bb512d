import { isTextField } from '@/core/dom/text-field';
import { droppedFiles } from './file-choice';
import { takeFiles } from './gallery-section';
import { forgetNewPhotos } from './new-photos';

const carriesFiles = (transfer: DataTransfer | null): transfer is DataTransfer =>
  transfer?.types.includes('Files') ?? false;

let latest: Promise<string[]> = Promise.resolve([]);

/** Answers the paths of what was dropped last when its photos are there. No choice gets them. */
export async function takeDrop(): Promise<string[]> {
  const paths = await latest;
  forgetNewPhotos(paths);
  return paths;
}

const take = async (transfer: DataTransfer): Promise<string[]> =>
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

/** Office programs add a picture of every text that they copy. */
const isText = ({ target, clipboardData }: ClipboardEvent): boolean =>
  isTextField(target) && (clipboardData?.types.includes('text/plain') ?? false);

addEventListener('paste', (event) => {
  const { clipboardData } = event;
  if (carriesFiles(clipboardData) && !isText(event)) void take(clipboardData);
});
