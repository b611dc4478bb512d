import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { yearMonthDate } from '@/model/calendar-tables';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import {
  CalendarProjectSetupPersistor,
  CalendarProjectSetupQuery,
} from '../project/calendar-project-setup';
import { CalendarManualAssignmentActions } from './calendar-manual-assignment-actions';
import { CalendarManualAssignmentQuery } from './calendar-manual-assignment-query';

const COVER = 'CALENDAR.ASSIGNMENT.COVER';
const [NOVEMBER, DECEMBER, MARCH] = ['NOVEMBER', 'DECEMBER', 'MARCH'].map(
  (month) => `CALENDAR.MONTH.${month}`,
) as [string, string, string];

const photos = ['a', 'b', 'c', 'd'].map((id) => newPhoto(id));
const idsOf = (list: readonly LoadedPhoto[]) => list.map(({ id }) => id);
const namesOf = (list: readonly LoadedPhoto[]) => list.map(({ originalName }) => originalName);
const errorOf = (resourceId: string): ResourceWarning => ({
  type: WarningKind.Resource,
  warning: WarningType.MONOCHROME_IMAGE,
  resourceId,
});

describe('giving photos to the months', () => {
  /** A calendar from November on with room for two photos a month. */
  const start = () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
    const product = newProductData(newProduct('WALL', { maxImagesPerPageManual: 2 }));
    TestBed.inject(SelectedProductPersistor).setSelectedProduct(product);
    TestBed.inject(CalendarProjectSetupPersistor).setupStartDate('2025-11-17');
    const actions = TestBed.inject(CalendarManualAssignmentActions);
    const query = TestBed.inject(CalendarManualAssignmentQuery);
    return {
      actions,
      query,
      assign: (assignments: Record<string, readonly string[]>) =>
        actions.changeSelection(new Map(Object.entries(assignments)), photos),
      photosOf: (name: string) =>
        idsOf(query.entries().find((entry) => entry.name === name)?.items ?? []),
    };
  };

  it('offers the cover and twelve months from the first one on', () => {
    const [cover, ...months] = start().query.entries();
    expect(cover).toMatchObject({ type: 'cover', name: COVER, limit: 1 });
    expect(months).toHaveLength(12);
    expect(months[0]).toMatchObject({ name: NOVEMBER, date: yearMonthDate(2025, 10), limit: 2 });
    expect(months[11]).toMatchObject({ date: yearMonthDate(2026, 9) });
  });

  it('keeps the photos of a month in the order of all assignments', () => {
    const { query, assign, photosOf } = start();
    assign({ a: [NOVEMBER], c: [MARCH] });
    const before = Object.fromEntries(query.assignments());
    assign({ ...before, a: [NOVEMBER, MARCH], gone: [MARCH], b: ['MAY'] });
    expect(photosOf(MARCH)).toEqual(['a', 'c']);
    expect([...query.assignments()]).toEqual([
      ['a', [NOVEMBER, MARCH]],
      ['c', [MARCH]],
    ]);
  });

  it.each([
    { name: MARCH, before: ['a', 'b'], told: '3 of 2' },
    { name: COVER, before: ['a'], told: '2 of 1' },
  ])('changes nothing when $name would get too many', ({ name, before, told }) => {
    const { assign, photosOf } = start();
    const given = Object.fromEntries(before.map((id) => [id, [name]]));
    expect(assign(given).type).toBe('ok');
    const refused = vi.fn();
    assign({ ...given, d: [NOVEMBER, name] }).onErr(refused);
    expect(refused.mock.lastCall?.[0]).toMatchObject({
      entry: { name },
      message: `Max image limit exceeded for ${name}: ${told}`,
    });
    expect([photosOf(name), photosOf(NOVEMBER)]).toEqual([before, []]);
  });

  it('makes a photo of its own for each place, with its errors', () => {
    const { actions, query, assign } = start();
    actions.setPhotoErrors([errorOf('b'), errorOf('d')]);
    assign({ a: [MARCH], b: [COVER, NOVEMBER, DECEMBER] });
    actions.makeImagesUnique();
    const images = query.images();
    expect(namesOf(images)).toEqual(['b.jpg', 'b.jpg', 'a.jpg', 'b.jpg']);
    const [first, second, , cover] = idsOf(images) as [string, string, string, string];
    expect(new Set([...idsOf(images), 'a', 'b']).size).toBe(6);
    const { photoErrors } = TestBed.inject(CalendarProjectSetupQuery).getValue();
    expect(photoErrors).toEqual([first, second, cover].map(errorOf));
  });

  it('begins anew with the same first month', () => {
    const { actions, query, assign } = start();
    assign({ a: [COVER, MARCH] });
    actions.setAssignedManually(true);
    actions.reset();
    expect(query.images()).toEqual([]);
    expect(query.entries()[1]?.name).toBe(NOVEMBER);
    expect(TestBed.inject(CalendarProjectSetupQuery).getValue().assignedManually).toBe(false);
  });
});
