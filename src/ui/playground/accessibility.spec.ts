import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { accessibilityFaultsIn } from '../testing/accessibility-faults';
import { ChoiceSamples } from './choice-samples';
import { FeatureSamples } from './feature-samples';
import { NavigationSamples } from './navigation-samples';
import { PictureAndColorSamples } from './picture-and-color-samples';
import { playgroundProviders } from './playground-providers';
import { addTexts } from './playground-texts';
import { samples } from './samples';

describe('every control of the kit', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [...playgroundProviders] });
    addTexts(TestBed.inject(TranslateService));
  });

  for (const { name, component } of samples) {
    it(`is accessible: ${name}`, async () => {
      const fixture = TestBed.createComponent(component);
      await fixture.whenStable();
      expect(await accessibilityFaultsIn(fixture.nativeElement as HTMLElement)).toEqual([]);
    });
  }

  it.each([
    { component: ChoiceSamples, opener: /^Papier/ },
    { component: PictureAndColorSamples, opener: 'Hintergrund' },
    { component: PictureAndColorSamples, opener: /^Kalender/ },
    { component: NavigationSamples, opener: 'Speichern als' },
    { component: FeatureSamples, opener: 'Fotos filtern' },
  ])('is accessible while it is open: $opener', async ({ component, opener }) => {
    const fixture = TestBed.createComponent<unknown>(component);
    await page.getByRole('button', { name: opener }).first().click();
    await fixture.whenStable();
    expect(await accessibilityFaultsIn(document.body)).toEqual([]);
  });
});
