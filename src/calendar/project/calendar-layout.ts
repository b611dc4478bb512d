import { inject, Injectable } from '@angular/core';
import { omit } from 'es-toolkit';
import { calendarLayoutGenerator } from '@/analysis/layout/calendar-layout-generator';
import { LayoutGeneratorMode } from '@/analysis/layout/layout-generator-model';
import { VersionApi } from '@/core/platform-services/version-api';
import { isPhotoEntry } from '@/model/project/library';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { pagesAndEntries } from '@/projects/paged-projects/known-parts';
import { PagedProjectLayoutActions } from '@/projects/paged-projects/paged-project-layout-actions';
import { withStyleBorders } from '@/projects/paged-projects/project-design';
import { StaticResourceService } from '@/resources/static-resource-service';
import { calendarLayoutSettings } from '../design-settings/calendar-design-settings';
import { PersistedCalendarDesignPersistor } from '../design-settings/persisted-calendar-design';
import { type CalendarProject, withMonthDates } from './calendar-project';
import { CalendarProjectPersistor, CalendarProjectQuery } from './calendar-project-store';

@Injectable({ providedIn: 'root' })
export class ApplyCalendarProjectLayoutQuery {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly versionApi = inject(VersionApi);

  /** The project with new pages and all that follows from them. Nothing is written. */
  calculateLayout(
    project: CalendarProject,
    product: ProductData,
    mode = LayoutGeneratorMode.Manual,
  ): CalendarProject {
    const { designSettings, selectedAddOns } = project;
    const { date, calendarium } = designSettings;
    const layoutSettings = calendarLayoutSettings(designSettings, product);
    const sections = withMonthDates(project.sections, date);
    const library = withStyleBorders(project.library, sections, layoutSettings);
    const { layout } = calendarLayoutGenerator.generateLayout({
      product,
      layoutSettings,
      images: library.filter(isPhotoEntry).filter(({ selected }) => selected),
      frontCoverImage: designSettings.coverImageId,
      sections,
      raisedPrint: this.productAddOnOptionsQuery.hasRaisedPrintOption(product, selectedAddOns),
      appVersion: this.versionApi.appVersion.toString(),
      startDate: date,
      calendariumModel: calendarium,
      calendariumColors: designSettings.calendariumStyle,
      holidays: designSettings.holidays,
      personalDays: designSettings.personalDays,
      mode,
      calendariumResourceVersion: this.staticResourceService.getResourceVersion(
        calendarium.svgTemplateId,
      ),
    });
    return { ...project, ...pagesAndEntries(layout, { ...project, library }), sections };
  }
}

/** Changes the open calendar. */
@Injectable({ providedIn: 'root' })
export class ApplyCalendarProjectLayoutActions extends PagedProjectLayoutActions<CalendarProject> {
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly designPersistor = inject(PersistedCalendarDesignPersistor);

  constructor() {
    super(inject(CalendarProjectQuery), inject(CalendarProjectPersistor));
  }

  override calculateLayout(project: CalendarProject, product: ProductData) {
    return this.layoutQuery.calculateLayout(project, product);
  }

  protected override setDesign({ designSettings }: CalendarProject): void {
    this.designPersistor.setSettings(designSettings);
  }

  protected override withoutDesign(project: CalendarProject) {
    return omit(project, ['designSettings']);
  }
}
