import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { DesignNames } from './design-names';

it('tells designs apart, whether the shop has a name for them or not', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'de' })] });
  TestBed.inject(TranslateService).setTranslation('de', {
    'ON_DEMAND_RESOURCES.NAMES.clipart-17': 'Möwe',
    STICKER: 'Sticker {{place}}',
  });
  const names = TestBed.inject(DesignNames);
  expect(names.nameOf('clipart-17', 'STICKER', 4)).toBe('Möwe');
  expect(names.nameOf('own-design', 'STICKER', 5)).toBe('Sticker 5');
});
