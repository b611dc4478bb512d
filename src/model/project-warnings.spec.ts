import {
  blockingWarnings,
  isMonochromeResourceWarning,
  isPlacedResourceWarning,
  warningTranslationKey,
  WarningKind,
  WarningType,
  type ProjectWarning,
} from './project-warnings';

describe('project warnings', () => {
  const { PlacedResource, PlacedResourceRuntime, Page } = WarningKind;

  it.each<[ProjectWarning, string]>([
    [
      { type: PlacedResource, warning: WarningType.RESOLUTION_TOO_LOW, placeableResourceId: 'a' },
      'WARNINGS.LOW_IMG_RESOLUTION',
    ],
    [
      {
        type: PlacedResource,
        warning: WarningType.RESOLUTION_TOO_LOW,
        placeableResourceId: 'a',
        message: 'OWN.KEY',
      },
      'OWN.KEY',
    ],
    [{ type: Page, warning: WarningType.EMPTY_PAGE, pageIndex: 2 }, 'WARNINGS.EMPTY_PAGES'],
  ])('are told by their own message or by their type', (warning, key) => {
    expect(warningTranslationKey(warning)).toBe(key);
  });

  it('stop an order in the order they were found', () => {
    const { RESOLUTION_TOO_LOW, IMAGE_NOT_FOUND, MONOCHROME_IMAGE } = WarningType;
    const found = [RESOLUTION_TOO_LOW, IMAGE_NOT_FOUND, MONOCHROME_IMAGE, IMAGE_NOT_FOUND];
    expect(blockingWarnings(found)).toEqual([IMAGE_NOT_FOUND, IMAGE_NOT_FOUND]);
  });

  it('tell a problem of a file from the same problem on one entry', () => {
    const shown: ProjectWarning = {
      type: PlacedResourceRuntime,
      warning: WarningType.MONOCHROME_IMAGE,
      placeableResourceId: 'a',
    };
    expect(isPlacedResourceWarning(shown)).toBe(true);
    expect(isMonochromeResourceWarning(shown)).toBe(false);
  });
});
