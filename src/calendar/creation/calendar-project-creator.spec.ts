import { TestBed } from '@angular/core/testing';
import { isPhotoEntry } from '@/model/project/library';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { ResourceSortBy } from '@/products/creation/sort-resources';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { CalendarPagesQuery } from '../project/calendar-pages-query';
import {
  CalendarProjectSetupPersistor,
  NO_ASSIGNED_MONTHS,
} from '../project/calendar-project-setup';
import { createCalendar, newCalendarDevice, photosOfMonths } from '../testing/calendar-device';

const device = newCalendarDevice();

beforeEach(() => device.start());

describe('a new calendar', () => {
  it('has a page for each month from its start', async () => {
    const { designSettings } = await createCalendar();
    expect(designSettings).toMatchObject({ title: '2027/2028', personalDays: [] });
    const months = TestBed.inject(CalendarPagesQuery)
      .pages()
      .map(({ calendarDate }) => calendarDate);
    expect(months.slice(0, 4)).toEqual([undefined, '2027-11-01', '2027-12-01', '2028-01-01']);
    expect(months).toHaveLength(13);
  });

  it('sorted by name gives its first months one photo more', async () => {
    await createCalendar({ resources: newPhotos(14), sortBy: ResourceSortBy.FILENAME });
    const months = photosOfMonths();
    expect(months.slice(0, 3)).toEqual([['0', '1'], ['2', '3'], ['4']]);
    expect(months.at(-1)).toEqual(['13']);
  });

  it('leaves out what found no place, so that it can be taken in again', async () => {
    const { layout, library } = await createCalendar({ resources: newPhotos(60) });
    const placed = layout.pages.flatMap(({ resources }) =>
      resources.map(({ placeableResourceId }) => placeableResourceId),
    );
    const selected = library.filter((entry) => entry.selected).map(({ id }) => id);
    expect(selected.toSorted()).toEqual(placed.toSorted());
    expect(library.filter(isPhotoEntry)).toHaveLength(61);
  });

  it('keeps to what the customer has assigned', async () => {
    const photos = newPhotos(3);
    const [first, second, third] = photos;
    TestBed.inject(CalendarProjectSetupPersistor).update({
      assignedManually: true,
      cover: third,
      sections: NO_ASSIGNED_MONTHS.with(4, { images: photos.slice(0, 2).reverse() }),
    });
    const { designSettings, library } = await createCalendar({ resources: photos });
    expect(photosOfMonths()[4]).toEqual(['1', '0']);
    const cover = library.find(({ id }) => id === designSettings.coverImageId);
    expect(cover?.resource.id).toBe(third?.id);
    expect([first, second].every(Boolean)).toBe(true);
  });

  it('has one picture for a photo of several months, so that it is sent to the shop once', async () => {
    const photo = newPhoto('gallery');
    const copies = ['cover', 'may', 'june'].map((id) => ({ ...photo, id }));
    const [cover, ...months] = copies;
    TestBed.inject(CalendarProjectSetupPersistor).update({
      assignedManually: true,
      cover,
      sections: NO_ASSIGNED_MONTHS.map((_, index) => ({ images: months.slice(index, index + 1) })),
    });
    const { library, layout } = await createCalendar({ resources: copies });
    const placed = new Set(
      layout.pages.flatMap(({ resources }) => resources.map((item) => item.placeableResourceId)),
    );
    const pictures = library.filter(isPhotoEntry).filter(({ id }) => placed.has(id));
    expect(pictures.map(({ resource }) => resource.id)).toEqual(['cover', 'cover', 'cover']);
  });
});
