import { Injectable } from '@angular/core';
import { Store } from '@/core/state/store';

/** A font that texts may be set in. */
export interface FontMetadata {
  /** The family under which the font is registered; texts store it. */
  readonly id: string;
  /** As customers see it. */
  readonly name: string;
  /** Offered for new texts. */
  readonly enabled: boolean;
  /** Found on the device, not delivered with the application. */
  readonly localFont: boolean;
  readonly boldEnabled: boolean;
  readonly italicEnabled: boolean;
  readonly raisedPrintEnabled: boolean;
  /** A multiple of the font size, as a decimal text. */
  readonly preferredLineHeight: string;
}

export interface FontMetadataState {
  /** Sorted by name. */
  readonly fonts: readonly FontMetadata[];
  readonly defaultFont: FontMetadata;
  readonly loading: boolean;
}

const NO_FONT: FontMetadata = {
  id: '',
  name: '',
  enabled: false,
  localFont: false,
  boldEnabled: false,
  italicEnabled: false,
  raisedPrintEnabled: false,
  preferredLineHeight: '',
};

@Injectable({ providedIn: 'root' })
export class FontMetadataStore extends Store<FontMetadataState> {
  constructor() {
    super('font-metadata', 'country', { fonts: [], defaultFont: NO_FONT, loading: true });
  }
}
