import { inject, Injectable } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import { raceWithTimeout } from '@/core/async/timing';
import { MM } from '@/core/geometry/units';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { parseRichText } from '../document/rich-text-schema';
import { fontsOf, layoutElement } from '../pictures/rich-text-renderer';
import { RICH_TEXT_SCALE } from '../rich-text-look';
import { swashesOf } from './swashes';

/** With "max-content" lines only end where the customer ends them, with "min-content" after each word. */
type LineWidth = MM | 'max-content' | 'min-content';

const PATIENCE = 2000;

/** Tells how much room a text takes. It draws nothing, so it can be asked with each stroke of a key. */
@Injectable({ providedIn: 'root' })
export class TextLayout {
  private readonly fontLoadingService = inject(FontLoadingService);

  async sizeOf(content: string, lineWidth: LineWidth): Promise<Size<MM>> {
    await this.fontLoadingService.load(fontsOf(parseRichText(content)));
    return this.roughSizeOf(content, lineWidth);
  }

  /** Waits for them as long as a customer who is writing can. */
  async hasFonts(content: string): Promise<boolean> {
    const fonts = this.fontLoadingService.load(fontsOf(parseRichText(content)));
    return raceWithTimeout(PATIENCE, fonts).then(
      () => true,
      () => false,
    );
  }

  /** Measures a text whose font is missing in another one. */
  roughSizeOf(content: string, lineWidth: LineWidth): Size<MM> {
    const isGiven = typeof lineWidth === 'number';
    const width = isGiven ? `${lineWidth * RICH_TEXT_SCALE}px` : lineWidth;
    const element = layoutElement(parseRichText(content), width);
    Object.assign(element.style, { position: 'absolute', visibility: 'hidden' });
    document.body.append(element);
    const box = element.getBoundingClientRect();
    const swashes = swashesOf(element);
    element.remove();
    return {
      width: isGiven && swashes.width === 0 ? lineWidth : toWholePixels(box.width + swashes.width),
      height: toWholePixels(box.height + swashes.height),
    };
  }
}

/** One more than needed, or an error in rounding could break a line. */
function toWholePixels(length: number): MM {
  return MM((Math.floor(length) + 1) / RICH_TEXT_SCALE);
}
