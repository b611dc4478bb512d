import type { PX } from '@/core/geometry/units';

/** How a new text looks. */
export interface DefaultTextSettings {
  /** The id of a font. */
  readonly fontFamily: string;
  readonly fontSize: PX;
  readonly textColor: string;
  readonly textAlign: 'left' | 'right' | 'center' | 'justify';
  readonly bold: boolean;
  readonly italic: boolean;
  readonly underline: boolean;
}
