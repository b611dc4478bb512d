import { inject, Injectable } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { parseRichText } from '../document/rich-text-schema';
import { collectFontsAndSizes } from '../document/rich-text-tree';
import { layoutElement } from '../pictures/rich-text-renderer';
import { RICH_TEXT_SCALE } from '../rich-text-look';
import { swashesOf } from './swashes';

/** With "max-content" lines only end where the customer ends them, with "min-content" after each word. */
type LineWidth = MM | 'max-content' | 'min-content';

/** Tells how much room a text takes. It draws nothing, so it can be asked with each stroke of a key. */
@Injectable({ providedIn: 'root' })
export class TextLayout {
  private readonly fontLoadingService = inject(FontLoadingService);

  async sizeOf(content: string, lineWidth: LineWidth): Promise<Size<MM>> {
    const text = parseRichText(content);
    await this.fontLoadingService.loadFamilies([...collectFontsAndSizes(text).fontFamilies]);
    const isGiven = typeof lineWidth === 'number';
    const element = layoutElement(text, isGiven ? `${lineWidth * RICH_TEXT_SCALE}px` : lineWidth);
    Object.assign(element.style, { position: 'absolute', visibility: 'hidden' });
    document.body.append(element);
    const { width, height } = element.getBoundingClientRect();
    const swashes = swashesOf(element);
    element.remove();
    return {
      width: isGiven && swashes.width === 0 ? lineWidth : toWholePixels(width + swashes.width),
      height: toWholePixels(height + swashes.height),
    };
  }
}

/** One more than needed, or an error in rounding could break a line. */
function toWholePixels(length: number): MM {
  return MM((Math.floor(length) + 1) / RICH_TEXT_SCALE);
}
