import { HttpClient } from '@angular/common/http';
import { DOCUMENT, effect, inject, Injectable, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom, fromEvent } from 'rxjs';
import { createNamedLogger } from '@/core/logger/logger';
import type { DeviceFont, FontPath } from './device-fonts';
import {
  FACE_DESCRIPTORS,
  facesFor,
  FONT_FOLDER,
  FontFiles,
  type NeededFonts,
  SHIPPED_FACES,
  type ShippedFace,
} from './font-files';

interface FontFaceRequest {
  readonly fontFamily: string;
  readonly fontPaths: readonly FontPath[];
}

const TEST_TEXT = 'thequickbrownfoxjumpsoverthelazydog1234567890';

const logger = createNamedLogger('FontLoadingService');
const helperLogger = createNamedLogger('fonts.helper');

/** Makes font families usable in the web view. */
@Injectable({ providedIn: 'root' })
export class FontLoadingService {
  private readonly httpClient = inject(HttpClient);
  private readonly fontSet = inject(DOCUMENT).fonts;
  private readonly fontFiles = inject(FontFiles);
  /** By the addresses of their files. */
  private readonly registered = new Map<string, FontFace>();

  /** A text on the page stands there in another font until its own is brought. */
  constructor() {
    fromEvent(this.fontSet, 'loadingerror')
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.bringLostFaces());
    effect(() => {
      if (this.fontFiles.arrivals() > 0) untracked(() => void this.bringLostFaces());
    });
  }

  /** The web view fetches a file when a text on the page first needs it. */
  registerShippedFamilies(): void {
    for (const { family, file } of SHIPPED_FACES) {
      if (this.registered.has(file.url)) continue;
      const source = `url("${FONT_FOLDER}${file.url}")`;
      const face = new FontFace(family, source, FACE_DESCRIPTORS[file.fontStyle]);
      this.registered.set(file.url, face);
      this.fontSet.add(face);
    }
  }

  /**
   * Call it before texts are measured or drawn outside of the page, where nothing waits for fonts.
   * Fails when one cannot be had, for in another one the text would be wrong.
   */
  async load(needed: NeededFonts): Promise<void> {
    await Promise.all(facesFor(needed).map((shipped) => this.loadFace(shipped)));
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

  /** The web view's own request may be lost, and a face that failed never tries again. */
  private async loadFace({ family, file }: ShippedFace): Promise<void> {
    const face = this.registered.get(file.url);
    if (!face || face.status === 'loaded') return;
    const content = await (await this.fontFiles.read(file)).arrayBuffer();
    const loaded = await new FontFace(family, content, FACE_DESCRIPTORS[file.fontStyle]).load();
    // Several texts may have waited for it.
    if (!this.fontSet.delete(face)) return;
    this.fontSet.add(loaded);
    this.registered.set(file.url, loaded);
  }

  private async bringLostFaces(): Promise<void> {
    const isLost = ({ file }: ShippedFace) => this.registered.get(file.url)?.status === 'error';
    await Promise.allSettled(SHIPPED_FACES.filter(isLost).map((shipped) => this.loadFace(shipped)));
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

/**
 * A font that is missing gives way to the next one, and the widths differ. Canvases that belong to no
 * page may draw in fonts that the page has to do without.
 */
export function isRendered(family: string): boolean {
  const context = document.createElement('canvas').getContext('2d');
  if (!context) return false;
  const widthBefore = (fallback: string) => {
    context.font = `16px "${family}", ${fallback}`;
    return context.measureText(TEST_TEXT).width;
  };
  const isAvailable = widthBefore('sans-serif') === widthBefore('monospace');
  if (!isAvailable) helperLogger.warn(`${family} wasn't loaded properly`);
  return isAvailable;
}
