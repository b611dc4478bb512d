import { inject, Injectable } from '@angular/core';
import { clamp, size, type Size } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { parseRichText } from '../document/rich-text-schema';
import { collectFontsAndSizes } from '../document/rich-text-tree';
import { type BoxedText, TextOverflow } from '../pictures/text-overflow';
import { RICH_TEXT_SCALE } from '../rich-text-look';
import { TextLayout } from './text-layout';

/** In sizes of its letters. The eye loses its way back from longer ones. */
const LONGEST_LINE = 26;

/** Widths to try for lines that end in letters with wide swashes. */
const NARROWER = [1, 0.97, 0.94, 0.91, 0.88, 0.85];

/** Letters of a font that is still missing may need so much more room than those in its place. */
const RESERVE = 1.25;

const logger = createNamedLogger('GrowingBox');

/** How the text that a box had lies in it. */
type Fit = 'cut off' | 'in broken lines' | 'in whole lines';

/** Answers how large a box becomes with other content. */
export type Growth = (content: string) => Promise<Size<MM>>;

/** Lets boxes that held their text go on to do so when it becomes longer or larger. */
@Injectable({ providedIn: 'root' })
export class GrowingBox {
  private readonly layout = inject(TextLayout);
  private readonly overflow = inject(TextOverflow);

  /** Lines that were whole stay so as far as there is room. Others have the width that they had. */
  growthOf(before: BoxedText, largest: Size<MM>, keepsWidth = false): Growth {
    // A box that keeps its size is better than a text that is lost.
    const fitBefore = this.fitOf(before).catch((error: unknown): Fit => {
      logger.warn('Cannot tell how a text lies in its box', error);
      return 'cut off';
    });
    return async (content) => {
      const [fit, hasFonts] = await Promise.all([fitBefore, this.layout.hasFonts(content)]);
      if (fit === 'cut off') return size(before.width, before.height);
      const reserve = hasFonts ? 1 : RESERVE;
      const staysWhole = fit === 'in whole lines' && !keepsWidth;
      const lines = staysWhole ? 'max-content' : 'min-content';
      const wanted = this.layout.roughSizeOf(content, lines);
      const readable = MM(Math.min(reserve * wanted.width, longestLineOf(content)));
      const width = this.withRoomForSwashes(content, {
        wanted: grown(before.width, readable, largest.width),
        least: before.width,
        largest: largest.width,
      });
      const { height } = this.layout.roughSizeOf(content, width);
      return { width, height: grown(before.height, MM(reserve * height), largest.height) };
    };
  }

  /** So high must the box be that no line is cut off. */
  async wholeHeight(text: BoxedText): Promise<MM> {
    const { height } = await this.layout.sizeOf(text.content, text.width);
    const isHighEnough = height <= text.height || (await this.overflow.isWhole(text));
    return isHighEnough ? text.height : height;
  }

  /** Where the box can't become wider, its lines may end with an earlier word. */
  private withRoomForSwashes(
    content: string,
    { wanted, least, largest }: Readonly<Record<'wanted' | 'least' | 'largest', MM>>,
  ): MM {
    const { width } = this.layout.roughSizeOf(content, wanted);
    const widest = grown(wanted, width, largest);
    for (const share of NARROWER) {
      const narrower = MM(Math.max(least, share * widest));
      const needed = this.layout.roughSizeOf(content, narrower);
      if (needed.width <= narrower) return narrower;
    }
    return widest;
  }

  private async fitOf(text: BoxedText): Promise<Fit> {
    const hasFonts = await this.layout.hasFonts(text.content);
    const broken = this.layout.roughSizeOf(text.content, text.width);
    const words = this.layout.roughSizeOf(text.content, 'min-content');
    const hasRoom = broken.height <= text.height && words.width <= text.width;
    // Letters may be seen whole in a box that is lower than their lines, but that takes long to see.
    const canBeWhole = hasRoom || (hasFonts && (await this.overflow.isWhole(text)));
    if (!canBeWhole) return 'cut off';
    const whole = this.layout.roughSizeOf(text.content, 'max-content');
    return whole.height < broken.height ? 'in broken lines' : 'in whole lines';
  }
}

function longestLineOf(content: string): number {
  const { fontSizes } = collectFontsAndSizes(parseRichText(content));
  return (LONGEST_LINE * Math.max(0, ...fontSizes)) / RICH_TEXT_SCALE;
}

function grown(length: MM, wanted: MM, longest: MM): MM {
  return MM(clamp(wanted, length, Math.max(length, longest)));
}
