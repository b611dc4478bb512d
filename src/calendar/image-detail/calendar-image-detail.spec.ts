import { createComponent } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { isPhotoEntry, type PlaceablePhoto } from '@/model/project/library';
import { LibraryPersistor } from '@/photos/library/library-store';
import { CoverMenu } from '@/projects/paged-projects/image-detail/cover-menu';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { SwitchCoverDialog } from '@/ui/dialogs/question-dialogs';
import { CalendarHistory } from '../project/calendar-history';
import {
  CalendarProjectSetupPersistor,
  NO_ASSIGNED_MONTHS,
} from '../project/calendar-project-setup';
import { CalendarVisit } from '../project/calendar-visit';
import { createCalendar, currentCalendar, newCalendarDevice } from '../testing/calendar-device';
import { openImageDetail } from '../testing/open-image-detail';
import type { CalendarImageDetailActions } from './calendar-image-detail-actions';
import {
  overviewImageDetailRoutes,
  structureEditorImageDetailRoutes,
} from './calendar-image-detail-routes';

const device = newCalendarDevice();
const photos = () => currentCalendar().library.filter(isPhotoEntry);
const coverId = () => currentCalendar().designSettings.coverImageId;
const coverPhoto = () => photos().find(({ id }) => id === coverId());

function photoOfMonth(photo: number): PlaceablePhoto {
  const id = currentCalendar().sections[0]?.items[photo];
  const found = photos().find((entry) => entry.id === id);
  if (!found) throw new Error(`The first month has no photo ${photo}`);
  return found;
}

/** The first month has room for three photos. It has four, the last of which is left out. */
beforeEach(async () => {
  await device.start();
  const resources = newPhotos(4);
  TestBed.inject(CalendarProjectSetupPersistor).update({
    assignedManually: true,
    sections: NO_ASSIGNED_MONTHS.with(0, { images: resources }),
    cover: resources[0],
  });
  await createCalendar({ resources });
  TestBed.inject(LibraryPersistor).setSelectedImages(
    photos()
      .filter(({ id }) => id !== photoOfMonth(3).id)
      .map(({ id }) => id),
  );
  TestBed.inject(CalendarVisit).begin();
  device.toasts.length = 0;
});

describe('a photo of a full month', () => {
  it.each([
    ['by itself', (actions: CalendarImageDetailActions) => actions.toggleImageSelection()],
    [
      'among those like it',
      (actions: CalendarImageDetailActions) =>
        actions.updateImages([{ ...photoOfMonth(3), selected: true }]),
    ],
  ])('cannot be selected %s before another one is left out', (_, select) => {
    const before = currentCalendar();
    const { actions } = openImageDetail(overviewImageDetailRoutes, photoOfMonth(3).id);
    select(actions);
    expect(currentCalendar()).toEqual(before);
    expect(device.toasts).toHaveLength(1);

    TestBed.inject(LibraryPersistor).toggleImageSelection(photoOfMonth(0).id);
    select(actions);
    expect(photoOfMonth(3).selected).toBe(true);
    expect(device.toasts).toHaveLength(1);
  });
});

it.each([
  ['the pages', overviewImageDetailRoutes, 'project'],
  ['the months', structureEditorImageDetailRoutes, 'sections'],
] as const)(
  'has one photo on the cover, and one step back among those of %s',
  (_, routes, steps) => {
    const before = currentCalendar();
    const { actions } = openImageDetail(routes, photoOfMonth(1).id);
    actions.putOnCover('front');
    actions.gotoNextImage();
    actions.putOnCover('front');
    actions.saveChanges();

    expect(coverPhoto()?.resource).toEqual(photoOfMonth(2).resource);
    expect(photos()).toHaveLength(5);
    TestBed.inject(CalendarHistory)[steps].undo();
    expect(currentCalendar()).toEqual(before);
  },
);

it('drops a cover that was deselected from the pages', () => {
  const cover = coverId();
  const { actions } = openImageDetail(overviewImageDetailRoutes, cover);
  actions.toggleImageSelection();
  actions.saveChanges();
  expect(coverId()).toBeUndefined();
  expect(photos()).toHaveLength(4);
  expect(JSON.stringify(currentCalendar().layout)).not.toContain(cover);
});

it('asks before another photo leaves the cover', async () => {
  const { injector } = openImageDetail(overviewImageDetailRoutes, photoOfMonth(1).id);
  const menu = createComponent(CoverMenu, { environmentInjector: injector });
  menu.changeDetectorRef.detectChanges();
  const [front, none, ...others] = (menu.location.nativeElement as HTMLElement).querySelectorAll(
    'button',
  );
  expect([none?.disabled, others]).toEqual([true, []]);

  device.dialogs.expect(SwitchCoverDialog, () => DialogResult.Cancel);
  front?.click();
  await vi.waitFor(() => expect(device.dialogs.shown).toHaveLength(1));
  device.dialogs.expect(SwitchCoverDialog, () => DialogResult.Confirm);
  front?.click();
  await vi.waitFor(() => expect(coverPhoto()?.resource).toEqual(photoOfMonth(1).resource));
  menu.destroy();
});
