import type { FontMetadata } from '@/resources/fonts/font-metadata-store';

/** A font as it is offered for a text. */
export interface FontChoice {
  readonly font: FontMetadata;
  /** The text is printed raised, and the font can't be. */
  readonly isDisabled?: boolean;
  readonly isMarkedRaised?: boolean;
}
