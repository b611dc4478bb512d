import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { isConnectionIssue, isSilence } from '@/backend/http/backend-failure';
import { MovingFiles } from '@/backend/http/moving-files';
import { sleep } from '@/core/async/timing';
import { FONT_FAMILY_PREFIX, FONT_FILES, type FontFile, FontStyle } from '@/model/font-tables';

export const FONT_FOLDER = 'assets/style-fonts/';

export const FACE_DESCRIPTORS: Readonly<Record<FontStyle, FontFaceDescriptors>> = {
  [FontStyle.Normal]: { style: 'normal', weight: 'normal' },
  [FontStyle.Bold]: { style: 'normal', weight: 'bold' },
  [FontStyle.Italic]: { style: 'italic', weight: 'normal' },
  [FontStyle.BoldItalic]: { style: 'italic', weight: 'bold' },
};

const REPEATS = 2;
const REPEAT_AFTER = 500;
const LOOK_AGAIN_AFTER = 5000;

/** What a text can be written in. */
export interface NeededFonts {
  readonly families: Iterable<string>;
  readonly hasBold?: boolean;
  readonly hasItalic?: boolean;
}

export interface ShippedFace {
  readonly family: string;
  readonly file: FontFile;
}

/** Those of the application: what is installed on the device is there by itself. */
export function facesFor({ families, hasBold, hasItalic }: NeededFonts): readonly ShippedFace[] {
  const wanted = new Set(families);
  return SHIPPED_FACES.filter(({ family, file }) => {
    const { weight, style } = FACE_DESCRIPTORS[file.fontStyle];
    const isUsed = (hasBold || weight === 'normal') && (hasItalic || style === 'normal');
    return isUsed && wanted.has(family);
  });
}

export const SHIPPED_FACES: readonly ShippedFace[] = FONT_FILES.flatMap(({ fontFamily, files }) =>
  files.map((file) => ({ family: FONT_FAMILY_PREFIX + fontFamily, file })),
);

/** Reads fonts as plain files, which come even where the browser loads no fonts of pages. */
@Injectable({ providedIn: 'root' })
export class FontFiles {
  private readonly files = inject(MovingFiles);
  private readonly readings = new Map<string, Promise<Blob>>();
  private readonly missing = new Set<string>();
  private readonly lateArrivals = signal(0);
  private isInUse = true;

  /** Changes when a font can be read that was missing: whatever failed without it can go on. */
  readonly arrivals = this.lateArrivals.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isInUse = false));
  }

  read({ url }: FontFile): Promise<Blob> {
    const known = this.readings.get(url);
    if (known) return known;
    const reading = this.readPatiently(url).finally(() => this.readings.delete(url));
    this.readings.set(url, reading);
    return reading;
  }

  private async readPatiently(url: string): Promise<Blob> {
    for (let repeats = 0; ; repeats++) {
      try {
        return await this.files.read(FONT_FOLDER + url);
      } catch (error) {
        if (!isConnectionIssue(error)) throw error;
        if (isSilence(error) || repeats === REPEATS || this.missing.has(url)) {
          void this.lookOutFor(url);
          throw error;
        }
        await sleep(REPEAT_AFTER);
      }
    }
  }

  /** A line can be lost and come back without the browser telling. */
  private async lookOutFor(url: string): Promise<void> {
    if (this.missing.has(url)) return;
    this.missing.add(url);
    let isMissing = true;
    while (isMissing && this.isInUse) {
      await sleep(LOOK_AGAIN_AFTER);
      isMissing = await this.files.read(FONT_FOLDER + url).then(() => false, isConnectionIssue);
    }
    this.missing.delete(url);
    this.lateArrivals.update((count) => count + 1);
  }
}
