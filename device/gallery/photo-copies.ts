/** Every photo has two reduced copies, so that no thumbnail needs the original. */
type CopyName = 'small' | 'large';

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** The small copy fills a square of 400 px, the large one shows a photo on a whole screen. */
export function copySize({ width, height }: Size, copy: CopyName): Size {
  const long = Math.max(width, height);
  const forTile = 400 / Math.min(width, height);
  const forScreen = 1600 / long;
  const scale = Math.min(1, forScreen, copy === 'small' ? forTile : 1);
  return {
    width: Math.max(1, Math.round(width * scale)),
    height: Math.max(1, Math.round(height * scale)),
  };
}

export const copyPath = (photoPath: string, copy: CopyName): string =>
  `${copyFolder(copy)}${photoPath}.jpg`;

export const copyFolder = (copy: CopyName): string => `copies/${copy}`;
