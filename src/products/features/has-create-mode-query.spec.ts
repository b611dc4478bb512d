import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { ProductType } from '@/model/project/project-kinds';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { newProduct } from '../testing/catalogue-fixture';
import { HasCreateModeQuery } from './has-create-mode-query';

interface Case {
  readonly type: ProductType;
  readonly lacks?: 'feature' | 'templates' | 'desktop' | 'room';
  readonly hasChoice: boolean;
}

it.each<Case>([
  { type: 'book', lacks: 'templates', hasChoice: true },
  { type: 'calendar', lacks: 'desktop', hasChoice: true },
  { type: 'photos', lacks: 'feature', hasChoice: false },
  { type: 'pageBased', hasChoice: true },
  { type: 'pageBased', lacks: 'feature', hasChoice: false },
  { type: 'pageBased', lacks: 'templates', hasChoice: false },
  { type: 'pageBased', lacks: 'desktop', hasChoice: false },
  { type: 'pageBased', lacks: 'room', hasChoice: false },
])('$type without $lacks has a choice of ways to design: $hasChoice', (situation) => {
  const { type, lacks, hasChoice } = situation;
  const templates = (_: unknown, productKey: () => string) =>
    signal(productKey() === 'CARD' && lacks !== 'templates' ? ['SUMMER'] : []);
  TestBed.configureTestingModule({
    providers: [
      {
        provide: OnDemandBundlesQuery,
        useValue: { templateSignal: { allBundlesIncludingNotDownloaded: templates } },
      },
      {
        provide: PlatformInformationService,
        useValue: { isDesktop: () => lacks !== 'desktop' },
      },
      { provide: IsDisplayService, useValue: { isDesktopSignal: signal(lacks !== 'room') } },
    ],
  });
  const allowedFeatures = lacks === 'feature' ? ['TEXT'] : ['TEXT', 'PROJECT_TEMPLATE'];
  const product = newProduct('CARD', {}, { type, allowedFeatures });
  expect(TestBed.inject(HasCreateModeQuery).hasCreateModeOption(product)).toBe(hasChoice);
});
