import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { isDefined } from '@/core/values';
import {
  dateOfYearMonth,
  holidayFromBackend,
  holidayToBackend,
  personalDayFromBackend,
  personalDayToBackend,
} from '@/model/calendar-tables';
import { LibraryVisibility, type PlaceableResource } from '@/model/project/library';
import type { FrontendProject } from '@/model/project/project';
import { isCalendarProjectModel } from '@/model/project/project-guards';
import { ProjectType } from '@/model/project/project-kinds';
import type { CalendarProjectModel, Complete, ProjectModel } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import type { ProjectToBackendMapper } from '@/projects/contracts/project-to-backend-mapper';
import type {
  FrontendProjectMapperBuilder,
  ProjectToFrontendMapperConfiguration,
} from '@/projects/contracts/project-to-frontend-mapper';
import { layoutSettingsToFrontend } from '@/projects/mapping/automatic-mode/layout-settings-mapping';
import { MissingLayoutSettingsError } from '@/projects/mapping/automatic-mode/project-corrupted-error';
import { libraryOfPagedProject } from '@/projects/mapping/automatic-mode/stored-library';
import { warningsToFrontend } from '@/projects/mapping/resources/warning-mapper';
import { PagedProjectStorage } from '@/projects/paged-projects/paged-project-storage';
import {
  type CalendarDesignSettings,
  calendarLayoutSettings,
} from '../design-settings/calendar-design-settings';
import { ApplyCalendarProjectLayoutQuery } from '../project/calendar-layout';
import {
  type CalendarProject,
  isCalendarFrontendProject,
  withMonthDates,
} from '../project/calendar-project';
import { withIndependentMonths } from '../project/photos-of-several-months';

@Injectable({ providedIn: 'root' })
export class CalendarProjectToBackendMapper implements ProjectToBackendMapper {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly storage = inject(PagedProjectStorage);

  async mapFrontendToBackendModel(
    project: FrontendProject,
  ): Promise<Complete<CalendarProjectModel>> {
    if (!isCalendarFrontendProject(project)) {
      throw new Error(`A ${project.projectType} is no calendar and cannot be stored as one`);
    }
    const { designSettings } = project;
    const { date, coverImageId, calendarium, holidays, personalDays } = designSettings;
    const product = await this.productDataRepository.getProduct(project.productKey);
    const layoutSettings = calendarLayoutSettings(designSettings, product);
    return {
      ...(await this.storage.toBackend(project, layoutSettings)),
      type: 'calendar',
      // The other projects' names are cut.
      name: project.name,
      frontCoverResourceIds: [coverImageId].filter(isDefined),
      startDate: date,
      calendariumModelId: calendarium.id,
      calendariumLayoutSettings: designSettings.calendariumStyle,
      holidays: holidays.map(holidayToBackend),
      personalDays: personalDays.map(personalDayToBackend),
    };
  }
}

@Injectable({ providedIn: 'root' })
export class CalendarProjectToFrontendMapperConfiguration implements ProjectToFrontendMapperConfiguration {
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly storage = inject(PagedProjectStorage);

  async configure(
    builder: FrontendProjectMapperBuilder,
    _project: ProjectModel,
    product: ProductData,
  ): Promise<void> {
    builder.placeableResourceMapper = (stored) =>
      libraryOfPagedProject(withoutWithdrawnGrids(requireCalendar(stored), product), product);
    builder.projectMapper = async (stored, library) =>
      this.toFrontend(requireCalendar(stored), library, product);
    builder.warningMapper = warningsToFrontend;
  }

  private toFrontend(
    stored: CalendarProjectModel,
    library: readonly PlaceableResource[],
    product: ProductData,
  ): CalendarProject {
    const designSettings = this.designSettingsOf(stored, product);
    const project = this.storage.toFrontend(stored, ProjectType.CALENDAR, library);
    const calendar: Complete<CalendarProject> = {
      ...project,
      library: withIndependentMonths(project.library, project.sections),
      sections: withMonthDates(project.sections, designSettings.date),
      designSettings,
      libraryVisibility: LibraryVisibility.SHOW_ALL_IMAGES,
    };
    const hasItsGrid = designSettings.calendarium.id === stored.calendariumModelId;
    return hasItsGrid ? calendar : this.layoutQuery.calculateLayout(calendar, product);
  }

  private designSettingsOf(
    stored: CalendarProjectModel,
    product: ProductData,
  ): CalendarDesignSettings {
    const layoutSettings =
      layoutSettingsToFrontend(stored.layoutSettings) ?? MissingLayoutSettingsError.throwNewError();
    const { calendariums } = product;
    const calendarium =
      calendariums.find(({ id }) => id === stored.calendariumModelId) ?? calendariums[0];
    assertDefined(calendarium, `There is no grid for the months of ${product.key}`);
    return {
      ...this.designSettingsQuery.designFrom(layoutSettings, layoutStyleResizeFactor(product)),
      date: dateOfYearMonth(stored.startDate),
      coverImageId: stored.frontCoverResourceIds[0],
      calendarium,
      calendariumStyle: stored.calendariumLayoutSettings,
      holidays: stored.holidays.map(holidayFromBackend),
      personalDays: stored.personalDays.map(personalDayFromBackend),
    };
  }
}

/** A calendar whose grid is no longer offered opens with another one. */
function withoutWithdrawnGrids(
  stored: CalendarProjectModel,
  { calendariums }: ProductData,
): CalendarProjectModel {
  const isWithdrawn = (resource: StoredResource) =>
    resource.type === 'calendariumProjectResource' &&
    !calendariums.some(({ id }) => id === resource.calendariumModelId);
  const withdrawnIds = new Set(stored.resources.filter(isWithdrawn).map(({ id }) => id));
  return {
    ...stored,
    resources: stored.resources.filter(({ id }) => !withdrawnIds.has(id)),
    pageResources: stored.pageResources.filter(({ resourceId }) => !withdrawnIds.has(resourceId)),
  };
}

function requireCalendar(project: ProjectModel): CalendarProjectModel {
  if (isCalendarProjectModel(project)) return project;
  throw new Error(`A ${project.type} project is not stored as a calendar`);
}
