import { inject, Injectable } from '@angular/core';
import { blobToDataUrl } from '@/core/util/blobs';
import {
  FACE_DESCRIPTORS,
  facesFor,
  FontFiles,
  type NeededFonts,
  type ShippedFace,
} from './font-files';

/**
 * Brings fonts into SVG pictures, which see none that the page has loaded. Those installed on the
 * device are there by themselves.
 */
@Injectable({ providedIn: 'root' })
export class EmbeddedFonts {
  private readonly fontFiles = inject(FontFiles);
  private readonly rules = new Map<string, Promise<string>>();

  /** As style rules. Fails when a font cannot be read, for a text in another one would be wrong. */
  async rulesFor(needed: NeededFonts): Promise<string> {
    return (await Promise.all(facesFor(needed).map((face) => this.ruleFor(face)))).join('');
  }

  private ruleFor(face: ShippedFace): Promise<string> {
    const { url } = face.file;
    const known = this.rules.get(url);
    if (known) return known;
    const rule = this.fontFaceRule(face);
    this.rules.set(url, rule);
    rule.catch(() => this.rules.delete(url));
    return rule;
  }

  private async fontFaceRule({ family, file }: ShippedFace): Promise<string> {
    const { weight, style } = FACE_DESCRIPTORS[file.fontStyle];
    const source = await blobToDataUrl(await this.fontFiles.read(file));
    return `@font-face{font-family:"${family}";font-weight:${weight};font-style:${style};src:url("${source}")}`;
  }
}
