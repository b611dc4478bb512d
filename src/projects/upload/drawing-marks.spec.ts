import { TestBed } from '@angular/core/testing';
import { appLocale } from '@/core/tenant';
import type { StoredResource } from '@/model/project/stored-resources';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { StaticResourceService } from '@/resources/static-resource-service';
import { newStoredNotebook } from '../testing/notebook';
import { DrawingMarks } from './drawing-marks';

const resources = [
  { id: 'sea', type: 'photoProjectResource' },
  { id: 'title', type: 'simpleTextProjectResource' },
  { id: 'May', type: 'calendariumProjectResource', calendariumModelId: 'lines' },
  { id: 'June', type: 'calendariumV2ProjectResource' },
] as unknown as readonly StoredResource[];

async function changedBetween(...builds: readonly { locale: string; template: string }[]) {
  const records = [];
  for (const { locale, template } of builds) {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: appLocale, useValue: () => locale },
        {
          provide: ProductDataRepository,
          useValue: {
            getProduct: async () => ({
              calendariums: [{ id: 'lines', svgTemplateId: 'lines.svg' }],
            }),
          },
        },
        { provide: StaticResourceService, useValue: { getResourceVersion: () => template } },
      ],
    });
    const project = newStoredNotebook('calendar', '', { resources });
    const marked = await TestBed.inject(DrawingMarks).mark(project);
    records.push(marked.resources.map((resource) => JSON.stringify(resource)));
  }
  const [before = [], after = []] = records;
  return resources.filter((_, index) => before[index] !== after[index]).map(({ id }) => id);
}

it.each([
  ['same', { locale: 'de_AT', template: '72af85b9' }, []],
  ['language', { locale: 'cs_CZ', template: '72af85b9' }, ['May', 'June']],
  ['template', { locale: 'de_AT', template: '72af85ba' }, ['May']],
])('asks for pictures anew that look different (%s)', async (_, build, changed) => {
  expect(await changedBetween({ locale: 'de_AT', template: '72af85b9' }, build)).toEqual(changed);
});
