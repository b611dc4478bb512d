import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { isPhotoEntry } from '@/model/project/library';
import { SectionPersistor } from '@/photos/library/section-store';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import {
  SECTION_ID,
  StructureEditorAddImagesComponent,
} from '@/photos/structure-editor/structure-editor-add-images';
import { StructureEditorDragAndDropService } from '@/photos/structure-editor/structure-editor-drag-and-drop';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { newPhotos } from '@/projects/testing/paged-project-device';
import type { DndEndEvent, DndEnterEvent } from '@/ui/drag-drop/dnd-event';
import { CalendarHistory } from '../project/calendar-history';
import {
  CalendarProjectSetupPersistor,
  NO_ASSIGNED_MONTHS,
} from '../project/calendar-project-setup';
import { CalendarVisit } from '../project/calendar-visit';
import {
  createCalendar,
  currentCalendar,
  newCalendarDevice,
  photosOfMonths,
} from '../testing/calendar-device';
import { CalendarStructureEditorActions } from './calendar-structure-editor-actions';
import { monthIdOf } from './calendar-structure-editor-routes';

/** The calendar begins in November, and no month has room for more than three photos. */
const MAY = 6;
const JULY = 8;

const device = newCalendarDevice();
const actions = () => TestBed.inject(CalendarStructureEditorActions);
const idOf = (month: number) => currentCalendar().sections[month]?.id ?? '';
const canUndo = () => TestBed.inject(CalendarHistory).sections.canUndo();

/** May has the photos 0 and 1, July has 2, 3 and 4. */
beforeEach(async () => {
  await device.start();
  const messages = { 'CALENDAR.ERRORS.TOO_MANY_IMAGES': 'No room in {{month}}' };
  TestBed.inject(TranslateService).setTranslation('de', messages, true);
  const resources = newPhotos(5);
  TestBed.inject(CalendarProjectSetupPersistor).update({
    assignedManually: true,
    sections: NO_ASSIGNED_MONTHS.with(MAY, { images: resources.slice(0, 2) }).with(JULY, {
      images: resources.slice(2),
    }),
  });
  await createCalendar({ resources });
  TestBed.inject(CalendarVisit).begin();
  device.toasts.length = 0;
});

function newScreenInjector(month = MAY): EnvironmentInjector {
  const data = { [SECTION_ID]: idOf(month) };
  return createEnvironmentInjector(
    [
      StructureEditorDragAndDropService,
      { provide: ActivatedRoute, useValue: { snapshot: { data } } },
      { provide: StructureEditorActions, useExisting: CalendarStructureEditorActions },
    ],
    TestBed.inject(EnvironmentInjector),
  );
}

function entryOf(photo: number): string {
  const photos = currentCalendar().library.filter(isPhotoEntry);
  return photos.find(({ resource }) => resource.id === `gallery-${photo}`)?.id ?? '';
}

function drag(photo: number, from: number, to: number, end = 'touchend'): void {
  const dragAndDrop = newScreenInjector().get(StructureEditorDragAndDropService);
  const data = { sourceSectionNumber: from, sourceImageId: entryOf(photo) };
  const event = { getData: () => ({ data }), preventDefault: vi.fn(), setDropEffect: vi.fn() };
  dragAndDrop.enter(event as unknown as DndEnterEvent, {
    targetSectionNumber: to,
    targetIndex: 0,
  });
  dragAndDrop.end({ originalEvent: new Event(end) } as DndEndEvent);
}

it('moves photos from May to July, and undo brings them back', () => {
  actions().toggleImageSelection(entryOf(3));
  drag(1, MAY, JULY);
  expect([photosOfMonths()[MAY], photosOfMonths()[JULY]]).toEqual([['0'], ['1', '2', '3', '4']]);
  actions().history.undo();
  expect([photosOfMonths()[MAY], photosOfMonths()[JULY]]).toEqual([
    ['0', '1'],
    ['2', '3', '4'],
  ]);
});

it('leaves a photo where it was when the system takes the drag away', () => {
  const before = currentCalendar();
  drag(1, MAY, JULY, 'touchcancel');
  expect(currentCalendar()).toEqual(before);
  expect(canUndo()).toBe(false);
});

describe('a full month', () => {
  it.each([
    ['takes no photo of another month', () => drag(1, MAY, JULY)],
    [
      'takes no new photo',
      () => actions().addImages(idOf(JULY), { photos: [newPhoto('new')], errors: [] }),
    ],
  ])('%s, and nothing is left to be undone', (_, fill) => {
    const before = currentCalendar();
    fill();
    expect(currentCalendar()).toEqual(before);
    expect(canUndo()).toBe(false);
    expect(device.toasts).toEqual(['No room in CALENDAR.MONTH.JULY']);
  });

  it('takes photos that are left out, but none of them can be selected', () => {
    actions().toggleImageSelection(entryOf(1));
    drag(1, MAY, JULY);
    expect(photosOfMonths()[JULY]).toEqual(['1', '2', '3', '4']);
    const before = currentCalendar();
    actions().toggleImageSelection(entryOf(1));
    expect(currentCalendar()).toEqual(before);
    expect(device.toasts).toHaveLength(1);
  });

  it('that got too full with another format can still be put in order', () => {
    const [may, july] = [MAY, JULY].map((month) => currentCalendar().sections[month]);
    if (!may || !july) throw new Error('There are no months');
    const sections = currentCalendar()
      .sections.with(MAY, { ...may, items: [] })
      .with(JULY, { ...july, items: [...july.items, ...may.items] });
    TestBed.inject(SectionPersistor).setSections(sections);
    drag(1, JULY, JULY);
    expect(photosOfMonths()[JULY]).toEqual(['1', '2', '3', '4', '0']);
    drag(1, JULY, MAY);
    expect(photosOfMonths()[MAY]).toEqual(['1']);
    expect(device.toasts).toEqual([]);
  });
});

it('keeps the choice of more photos than there is room for, until some are taken out', () => {
  const screen = newScreenInjector().runInContext(() => new StructureEditorAddImagesComponent());
  const photos = [newPhoto('one'), newPhoto('two')];
  screen['select']({ photos, errors: [] });
  expect(screen.commit()).toBe(false);
  expect(screen['selected']().photos).toEqual(photos);
  screen['select']({ photos: photos.slice(1), errors: [] });
  expect(screen.commit()).toBe(true);
  expect(photosOfMonths()[MAY]).toHaveLength(3);
});

it.each([
  ['2028-05-17', MAY],
  ['2028-07-31T12:00:00Z', JULY],
  ['2029-05-01', undefined],
  ['May', undefined],
  [null, undefined],
])('finds the month of the address %s', (date, month) => {
  const address = convertToParamMap(date === null ? {} : { date });
  const id = TestBed.runInInjectionContext(() => monthIdOf(address));
  expect(id).toBe(month && idOf(month));
});
