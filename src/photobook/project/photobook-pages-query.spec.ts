import { TestBed } from '@angular/core/testing';
import { isSimpleTextResource } from '@/core/resource-kinds';
import type { PlaceableResource } from '@/model/project/library';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { PhotobookProjectCreator } from '../creation/photobook-project-creator';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { book, currentBook, newBookDevice } from '../testing/book-device';
import { PhotobookPagesQuery } from './photobook-pages-query';

const GOLD = '#b58d3d';

/** The title on the front and that on the spine, which is never raised. */
const titleColors = (entries: Iterable<PlaceableResource>) =>
  [...entries]
    .map(({ resource }) => resource)
    .filter(isSimpleTextResource)
    .map(({ fontColor, isRaisedPrint }) => [isRaisedPrint, fontColor]);

it('shows a raised title in the colour of its print, and leaves the written one to the shop', async () => {
  const options = [{ productKey: 'GOLD', type: 'RaisedPrintAddOn' }];
  const product = { ...book, addOns: [{ type: 'RaisedPrintAddOn', options }] };
  await newBookDevice([product]).start();
  const gold = newAddOnOption('GOLD', { color: GOLD });
  TestBed.inject(ProductAddOnOptionsActions).setup([gold]);
  await TestBed.inject(PhotobookProjectCreator).createProject({
    product,
    addons: [gold],
    resources: newPhotos(20),
    withAi: false,
  });
  const design = TestBed.inject(ProjectDesignSettingsActions);
  design.setTitle('By the sea');
  design.forcePersist();

  const [cover] = TestBed.inject(PhotobookPagesQuery).pages();
  const shown = titleColors(cover?.designRegions[0]?.resources.values() ?? []);
  const written = titleColors(currentBook().library);
  expect(shown).toContainEqual([true, GOLD]);
  expect(written.some(([, color]) => color === GOLD)).toBe(false);
  expect(shown).toContainEqual(written.find(([isRaised]) => !isRaised));
});
