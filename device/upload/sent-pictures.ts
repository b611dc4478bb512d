import { sumBy } from 'es-toolkit';
import type { UploadEntry } from './upload-request';

/** A picture is only there once the shop has confirmed it. */
const UNCONFIRMED = 0.99;

/** How much of a list of pictures has reached the shop. */
export class SentPictures {
  /** From 0 to 1, which means that the picture is there. */
  private readonly parts = new Map<string, number>();

  constructor(private readonly entries: readonly UploadEntry[]) {}

  get count(): number {
    return this.entries.filter(({ id }) => this.has(id)).length;
  }

  /** From 0 to 1, large pictures counting for more. */
  get fraction(): number {
    const sent = sumBy(this.entries, (entry) => pixelsOf(entry) * this.partOf(entry.id));
    return sent / sumBy(this.entries, pixelsOf);
  }

  has(id: string): boolean {
    return this.partOf(id) === 1;
  }

  add(id: string): void {
    this.parts.set(id, 1);
  }

  /** What is sent a second time begins anew, or nothing would move until it gets further. */
  noteBytes(id: string, part: number): void {
    this.parts.set(id, part * UNCONFIRMED);
  }

  private partOf(id: string): number {
    return this.parts.get(id) ?? 0;
  }
}

const pixelsOf = ({ targetSize }: UploadEntry): number => targetSize.width * targetSize.height;
