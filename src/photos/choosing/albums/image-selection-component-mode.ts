/** Why photos are chosen. There are exactly these four, and each equals only itself. */
export class ImageSelectionComponentMode {
  static readonly PRESELECTION = new ImageSelectionComponentMode('PRE_SELECTION.TITLE');
  static readonly ADD_MORE_IMAGES = new ImageSelectionComponentMode('IMAGE.ADD.TITLE');
  static readonly COVER_SELECTION = new ImageSelectionComponentMode(
    'DESIGN.COVER.TITLE.OTHER_COVER_SELECTION',
  );
  static readonly IMAGE_SELECTION = new ImageSelectionComponentMode('');

  private constructor(readonly titleKey: string) {}
}
