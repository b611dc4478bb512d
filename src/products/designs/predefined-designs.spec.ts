import { TestBed } from '@angular/core/testing';
import {
  DEFAULT_DESIGN_COLORS,
  DEFAULT_DESIGN_SETTINGS,
  type Design,
  DesignFont,
  designsEqual,
  designToLayoutSettings,
} from '@/model/design-settings';
import { newCatalogue } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { DesignSettingsQuery } from './predefined-designs';

const serif = { ...DEFAULT_DESIGN_SETTINGS, font: DesignFont.classicalSerif };

async function startWith(...styles: readonly unknown[]): Promise<DesignSettingsQuery> {
  const otherResources = { 'predefined-styles': styles };
  await startProducts({ catalogue: newCatalogue(), otherResources });
  return TestBed.inject(DesignSettingsQuery);
}

describe('the designs that the shop offers', () => {
  it('begin with the default, and those that cannot be read are left out', async () => {
    const unreadable = { name: 'NEW', languageTag: 'NEW', style: { ...serif, font: 'FONTS.NEW' } };
    const query = await startWith(unreadable, { name: 'SERIF', languageTag: 'S', style: serif });
    expect(query.defaultLayoutSettings()).toEqual({
      defaultStyle: serif,
      defaultColorCombination: DEFAULT_DESIGN_COLORS,
    });
  });

  it('tell which designs of old projects a customer has composed', async () => {
    const query = await startWith({ name: 'SERIF', languageTag: 'S', style: serif });
    const design: Design = { title: 'Sea', style: serif, color: DEFAULT_DESIGN_COLORS };
    const settings = designToLayoutSettings(design, 0.7);
    expect(designsEqual(query.designFrom(settings, 0.7), design)).toBe(true);

    const old = { ...settings, isCustomStyle: undefined, isCustomColorCombination: undefined };
    const { style, color } = query.designFrom(old, 0.7);
    expect([style.isCustom, color.isCustom]).toEqual([false, true]);
  });
});
