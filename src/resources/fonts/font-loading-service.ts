import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { createNamedLogger } from '@/core/logger/logger';
import { FONT_FAMILY_PREFIX, FONT_FILES, FontStyle } from '@/model/font-tables';
import type { DeviceFont, FontPath } from './device-fonts';

interface FontFaceRequest {
  readonly fontFamily: string;
  readonly fontPaths: readonly FontPath[];
}

export const FONT_FOLDER = 'assets/style-fonts/';
const TEST_TEXT = 'thequickbrownfoxjumpsoverthelazydog1234567890';

export const FACE_DESCRIPTORS: Readonly<Record<FontStyle, FontFaceDescriptors>> = {
  [FontStyle.Normal]: { style: 'normal', weight: 'normal' },
  [FontStyle.Bold]: { style: 'normal', weight: 'bold' },
  [FontStyle.Italic]: { style: 'italic', weight: 'normal' },
  [FontStyle.BoldItalic]: { style: 'italic', weight: 'bold' },
};

const logger = createNamedLogger('FontLoadingService');
const helperLogger = createNamedLogger('fonts.helper');

/** Makes font families usable in the web view. */
@Injectable({ providedIn: 'root' })
export class FontLoadingService {
  private readonly httpClient = inject(HttpClient);
  private readonly fontSet = inject(DOCUMENT).fonts;
  private readonly shippedFaces = new Map<string, readonly FontFace[]>();

  /** The web view fetches a file when a text on the page first needs it. */
  registerShippedFamilies(): void {
    for (const { fontFamily, files } of FONT_FILES) {
      const family = FONT_FAMILY_PREFIX + fontFamily;
      if (this.shippedFaces.has(family)) continue;
      const faces = files.map(
        ({ url, fontStyle }) =>
          new FontFace(family, `url("${FONT_FOLDER}${url}")`, FACE_DESCRIPTORS[fontStyle]),
      );
      this.shippedFaces.set(family, faces);
      for (const face of faces) this.fontSet.add(face);
    }
  }

  /**
   * Call it before texts are measured or drawn outside of the page, where nothing waits for fonts.
   * Answers whether all families can be used.
   */
  async loadFamilies(families: readonly string[]): Promise<boolean> {
    const loaded = await Promise.all(
      [...new Set(families)].map((family) => this.loadFamily(family)),
    );
    return loaded.every(Boolean);
  }

  async loadAndAddFontFaces(requests: readonly FontFaceRequest[]): Promise<boolean> {
    const added = await Promise.all(requests.map((request) => this.addFontFaces(request)));
    return added.every(Boolean);
  }

  async loadFontsCheckingForAvailability(fonts: readonly DeviceFont[]): Promise<DeviceFont[]> {
    const usable = await Promise.all(
      fonts.map(async ({ name, fontPaths }) => {
        const isAdded = await this.loadAndAddFontFaces([{ fontFamily: name, fontPaths }]);
        return isAdded && isRendered(name);
      }),
    );
    return fonts.filter((_, index) => usable[index]);
  }

  private async loadFamily(family: string): Promise<boolean> {
    const faces = this.shippedFaces.get(family) ?? [];
    try {
      await Promise.all(faces.map((face) => face.load()));
      return true;
    } catch (error) {
      logger.warn(`Failed to load font ${family}`, error);
      // A face that failed never tries again; a new one does.
      for (const face of faces) this.fontSet.delete(face);
      this.shippedFaces.delete(family);
      this.registerShippedFamilies();
      return false;
    }
  }

  private async addFontFaces({ fontFamily, fontPaths }: FontFaceRequest): Promise<boolean> {
    try {
      for (const path of fontPaths) {
        const descriptors = path.fontStyle === undefined ? {} : FACE_DESCRIPTORS[path.fontStyle];
        const face = new FontFace(fontFamily, await this.sourceOf(path), descriptors);
        this.fontSet.add(await face.load());
      }
      return true;
    } catch (error) {
      logger.warn(`Failed to load font ${fontFamily}`, fontPaths, error);
      return false;
    }
  }

  private async sourceOf(path: FontPath): Promise<ArrayBuffer | string> {
    if ('fontPath' in path) return `url(${withSlashes(path.fontPath)})`;
    const request = this.httpClient.get(withSlashes(path.url), { responseType: 'arraybuffer' });
    return firstValueFrom(request);
  }
}

function withSlashes(path: string): string {
  return path.replaceAll('\\', '/');
}

/** A font that is missing gives way to the next one, and the widths differ. */
function isRendered(family: string): boolean {
  const context = new OffscreenCanvas(1, 1).getContext('2d');
  if (!context) return false;
  const widthBefore = (fallback: string) => {
    context.font = `16px "${family}", ${fallback}`;
    return context.measureText(TEST_TEXT).width;
  };
  const isAvailable = widthBefore('sans-serif') === widthBefore('monospace');
  if (!isAvailable) helperLogger.warn(`${family} wasn't loaded properly`);
  return isAvailable;
}
