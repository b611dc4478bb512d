import { TestBed } from '@angular/core/testing';
import { newCalendar } from '@/analysis/layout/testing/layout-products';
import { CalendarDayType, yearMonthDate } from '@/model/calendar-tables';
import { BorderThickness, DEFAULT_DESIGN_SETTINGS, DesignFont } from '@/model/design-settings';
import { isPhotoEntry } from '@/model/project/library';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { ProjectTitleDialogComponent } from '@/projects/saving/project-title-dialog';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { RandomCustomer } from '@/projects/testing/random-customer';
import { CalendarProductConverter } from './conversion/calendar-product-converter';
import { asCalendarStyle } from './design-settings/calendar-design-settings';
import { EditedCalendarDesignActions } from './design-settings/edited-calendar-design-actions';
import {
  overviewImageDetailRoutes,
  structureEditorImageDetailRoutes,
} from './image-detail/calendar-image-detail-routes';
import { CalendarConstraintsQuery } from './project/calendar-constraints-query';
import { CalendarHistory } from './project/calendar-history';
import type { CalendarProject } from './project/calendar-project';
import { CalendarRegistration } from './project/calendar-registration';
import { CalendarVisit } from './project/calendar-visit';
import { CalendarStructureEditorActions } from './structure-editor/calendar-structure-editor-actions';
import {
  calendar,
  createCalendar,
  currentCalendar,
  looksOf,
  newCalendarDevice,
  photosOfMonths,
} from './testing/calendar-device';
import { openImageDetail } from './testing/open-image-detail';

const small = {
  ...newCalendar({ maxImagesPerPageManual: 2, layoutStyleResizeFactor: 0.5 }, 12),
  key: 'SMALL',
};
const formats = [calendar, small];
const device = newCalendarDevice(formats);

const styles = [{}, { font: DesignFont.handwriting, borderThickness: BorderThickness.medium }].map(
  (style) => asCalendarStyle({ ...DEFAULT_DESIGN_SETTINGS, ...style }),
);

class RandomCalendarCustomer extends RandomCustomer<CalendarProject> {
  private added = 0;

  protected override readonly project = currentCalendar;
  protected override readonly steps = [
    () => this.change(() => this.design()),
    () => this.change(() => this.design()),
    () => this.change(() => this.coverWithPhoto(overviewImageDetailRoutes)),
    () => this.visitSections(() => this.editMonths()),
    () => this.visitSections(() => this.editMonths()),
    () => this.changeFormat(),
  ];

  constructor(seed: number) {
    super(seed, device, CalendarHistory);
  }

  protected override registration = () => TestBed.inject(CalendarRegistration);
  protected override visit = () => TestBed.inject(CalendarVisit);
  protected override designOf = ({ designSettings }: CalendarProject) =>
    looksOf(designSettings, this.format());
  protected override coverIdsOf = ({ designSettings: { coverImageId } }: CalendarProject) =>
    coverImageId ? [coverImageId] : [];

  protected override expectSoundProject(): void {
    super.expectSoundProject();
    const { library, sections } = currentCalendar();
    const selected = new Set(library.filter((entry) => entry.selected).map(({ id }) => id));
    const counts = sections.map(({ items }) => items.filter((id) => selected.has(id)).length);
    const limit = TestBed.inject(CalendarConstraintsQuery).maxImagesPerPage();
    expect(counts).toHaveLength(12);
    expect(Math.max(...counts), 'no month is too full').toBeLessThanOrEqual(limit);
  }

  private format = () =>
    formats.find(({ key }) => key === currentCalendar().productKey) ?? calendar;

  private randomPhotoId = () => this.random.pick(currentCalendar().library.filter(isPhotoEntry)).id;

  private design(): void {
    const actions = TestBed.inject(EditedCalendarDesignActions);
    actions.loadDataFromStore(false);
    const date = yearMonthDate(2027 + this.random.below(3), this.random.below(12));
    this.random.pick([
      () => actions.setTitle(this.random.pick(['', 'Our year'])),
      () => actions.setStyle(this.random.pick(styles)),
      () => actions.setCover('front', this.random.pick([undefined, this.randomPhotoId()])),
      () => actions.setDate(date),
      () => actions.setDate(date),
      () =>
        actions.setPersonalDays([
          { type: CalendarDayType.PERSONAL_DAY, date, description: 'Party' },
        ]),
    ])();
    actions.persistIfNotInAnalysisMode();
  }

  private coverWithPhoto(from: typeof overviewImageDetailRoutes): void {
    const { actions } = openImageDetail(from, this.randomPhotoId());
    if (this.random.below(2) === 0) actions.toggleImageSelection();
    actions.gotoNextImage();
    actions.putOnCover('front');
    actions.saveChanges();
  }

  private editMonths(): void {
    const actions = TestBed.inject(CalendarStructureEditorActions);
    const { sections } = currentCalendar();
    const photo = newPhoto(`added-${this.added++}`);
    this.random.pick([
      () => actions.toggleImageSelection(this.randomPhotoId()),
      () => actions.setSections(this.withMovedPhotos(sections)),
      () => actions.addImages(this.random.pick(sections).id, { photos: [photo], errors: [] }),
      () => this.coverWithPhoto(structureEditorImageDetailRoutes),
      () => actions.history.undo(),
      () => actions.history.redo(),
    ])();
  }

  private async changeFormat(): Promise<void> {
    const [design, months] = [currentCalendar().designSettings, photosOfMonths()];
    this.registration().setProjectStore();
    await TestBed.inject(CalendarProductConverter).convertProjectTo(this.random.pick(formats));
    expect(currentCalendar().designSettings).toEqual(design);
    expect(photosOfMonths()).toEqual(months);
  }
}

describe('a calendar in the hands of a random customer', () => {
  it.each([1, 2, 3, 4, 5, 6, 7, 8])('loses nothing (seed %i)', async (seed) => {
    await device.start();
    await createCalendar({ resources: newPhotos(24) });
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Our year');
    (await TestBed.inject(CalendarRegistration).save()).unwrap();
    await new RandomCalendarCustomer(seed).walk(25);
  });
});
