import {
  BorderThickness,
  DEFAULT_DESIGN_SETTINGS,
  DesignFont,
  fromLayoutSettings,
  ImagesPerPage,
  SpaceBetweenImages,
  toLayoutSettings,
  type LayoutStyle,
} from './design-settings';
import { BorderType } from './image-placement';

describe('layout settings', () => {
  it('grow in length, not in number, with the product', () => {
    expect(toLayoutSettings(DEFAULT_DESIGN_SETTINGS, 2)).toEqual({
      outerWhitespace: 10,
      innerWhitespace: 10,
      minImagesPerPage: 2,
      maxImagesPerPage: 4,
      fontFamily: 'lv-Roboto',
      borderSize: 2,
      borderStyle: BorderType.SIMPLE,
    });
    const frameless = { ...DEFAULT_DESIGN_SETTINGS, borderThickness: BorderThickness.none };
    expect(toLayoutSettings(frameless, 2).borderStyle).toBe(BorderType.NONE);
  });

  it('lead back to every choice at every size of product', () => {
    const fonts = Object.values(DesignFont);
    const counts = Object.values(ImagesPerPage);
    const spaces = Object.values(SpaceBetweenImages);
    for (const [index, borderThickness] of Object.values(BorderThickness).entries()) {
      const style: LayoutStyle = {
        borderThickness,
        font: fonts[index] ?? DesignFont.classical,
        picturesPerPage: counts[index] ?? ImagesPerPage.more,
        spaceBetweenImages: spaces[index] ?? SpaceBetweenImages.small,
      };
      for (const scale of [0.35, 0.47, 0.7, 1, 1.4, 2]) {
        expect(fromLayoutSettings(toLayoutSettings(style, scale), scale)).toEqual(style);
      }
    }
  });

  it('read as the defaults when no choice has such numbers', () => {
    const foreign = {
      ...toLayoutSettings(DEFAULT_DESIGN_SETTINGS, 1),
      outerWhitespace: 7,
      innerWhitespace: 7,
      minImagesPerPage: 3,
      maxImagesPerPage: 5,
      borderSize: 2,
      fontFamily: 'lv-Rye',
    };
    expect(fromLayoutSettings(foreign)).toEqual(DEFAULT_DESIGN_SETTINGS);
  });
});
