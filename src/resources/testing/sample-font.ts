import type { FontMetadata } from '../fonts/font-metadata-store';

/** One that customers can choose. */
export const sampleFont = (id: string, changes: Partial<FontMetadata> = {}): FontMetadata => ({
  id,
  name: id,
  enabled: true,
  localFont: false,
  boldEnabled: true,
  italicEnabled: true,
  raisedPrintEnabled: false,
  preferredLineHeight: '1.2',
  ...changes,
});
