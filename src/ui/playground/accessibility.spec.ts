import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import axe from 'axe-core';
import { page } from 'vitest/browser';
import { ChoiceSamples } from './choice-samples';
import { FeatureSamples } from './feature-samples';
import { NavigationSamples } from './navigation-samples';
import { PictureAndColorSamples } from './picture-and-color-samples';
import { playgroundProviders } from './playground-providers';
import { addTexts } from './playground-texts';
import { samples } from './samples';

/** A sample is no page, and shows the same bar several times. */
const rules = {
  'landmark-no-duplicate-banner': { enabled: false },
  'landmark-unique': { enabled: false },
  region: { enabled: false },
};
/** The calendar's library names this button by what it does, not by the years that it shows. */
const exclude = ['.mat-calendar-period-button'];

/** A colour on its way to another one says nothing about contrast. */
function finishMovements(): void {
  for (const animation of document.getAnimations()) {
    if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
  }
}

async function faultsIn(element: HTMLElement): Promise<string[]> {
  finishMovements();
  const { violations } = await axe.run({ include: element, exclude }, { rules });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary ?? ''}`),
  );
}

describe('every control of the kit', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [...playgroundProviders] });
    addTexts(TestBed.inject(TranslateService));
  });

  for (const { name, component } of samples) {
    it(`is accessible: ${name}`, async () => {
      const fixture = TestBed.createComponent(component);
      await fixture.whenStable();
      expect(await faultsIn(fixture.nativeElement as HTMLElement)).toEqual([]);
    });
  }

  it.each([
    { component: ChoiceSamples, opener: /^Papier/ },
    { component: PictureAndColorSamples, opener: 'Hintergrund' },
    { component: PictureAndColorSamples, opener: 'Kalender' },
    { component: NavigationSamples, opener: 'Speichern als' },
    { component: FeatureSamples, opener: 'Fotos filtern' },
  ])('is accessible while it is open: $opener', async ({ component, opener }) => {
    const fixture = TestBed.createComponent<unknown>(component);
    await page.getByRole('button', { name: opener }).first().click();
    await fixture.whenStable();
    expect(await faultsIn(document.body)).toEqual([]);
  });
});
