import { Injectable } from '@angular/core';
import { blobToDataUrl } from '@/core/util/blobs';
import { FONT_FAMILY_PREFIX, FONT_FILES, type FontFile } from '@/model/font-tables';
import { FACE_DESCRIPTORS, FONT_FOLDER } from './font-loading-service';

export interface NeededFonts {
  readonly families: Iterable<string>;
  readonly hasBold: boolean;
  readonly hasItalic: boolean;
}

/**
 * Brings fonts into SVG pictures, which see none that the page has loaded. Those installed on the
 * device are there by themselves.
 */
@Injectable({ providedIn: 'root' })
export class EmbeddedFonts {
  private readonly rules = new Map<string, Promise<string>>();

  /** As style rules. Fails when a font cannot be read, for a text in another one would be wrong. */
  async rulesFor({ families, hasBold, hasItalic }: NeededFonts): Promise<string> {
    const wanted = new Set(families);
    const rules = FONT_FILES.flatMap(({ fontFamily, files }) => {
      const family = FONT_FAMILY_PREFIX + fontFamily;
      if (!wanted.has(family)) return [];
      return files
        .filter(({ fontStyle }) => {
          const { weight, style } = FACE_DESCRIPTORS[fontStyle];
          return (hasBold || weight === 'normal') && (hasItalic || style === 'normal');
        })
        .map((file) => this.ruleFor(family, file));
    });
    return (await Promise.all(rules)).join('');
  }

  private ruleFor(family: string, file: FontFile): Promise<string> {
    const known = this.rules.get(file.url);
    if (known) return known;
    const rule = fontFaceRule(family, file);
    this.rules.set(file.url, rule);
    rule.catch(() => this.rules.delete(file.url));
    return rule;
  }
}

async function fontFaceRule(family: string, { url, fontStyle }: FontFile): Promise<string> {
  const response = await fetch(FONT_FOLDER + url);
  if (!response.ok) throw new Error(`Font ${url} cannot be read: ${response.status}`);
  const { weight, style } = FACE_DESCRIPTORS[fontStyle];
  const source = await blobToDataUrl(await response.blob());
  return `@font-face{font-family:"${family}";font-weight:${weight};font-style:${style};src:url("${source}")}`;
}
