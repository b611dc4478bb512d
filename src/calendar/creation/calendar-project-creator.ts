import { inject, Injectable } from '@angular/core';
import { LargePlacePhotos } from '@/analysis/large-places/large-place-photos';
import { LayoutGeneratorMode } from '@/analysis/layout/layout-generator-model';
import { StructureGenerator } from '@/analysis/structure/structure-generator';
import { NamedLogger } from '@/core/logger/logger';
import { type RouteName, RouteNames } from '@/core/routes';
import { listToMapById } from '@/core/util/collections';
import type { Section } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import { minRecommendedNumberOfPhotos } from '@/products/catalogue/product-attributes';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PagedProjectCreator } from '@/projects/paged-projects/paged-project-creator';
import { EditedCalendarDesignActions } from '../design-settings/edited-calendar-design-actions';
import { PersistedCalendarDesignPersistor } from '../design-settings/persisted-calendar-design';
import { LeftOutPhotosMessage } from '../overview/left-out-photos-message';
import {
  ApplyCalendarProjectLayoutActions,
  ApplyCalendarProjectLayoutQuery,
} from '../project/calendar-layout';
import { type CalendarProject, newCalendarProject } from '../project/calendar-project';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import { withIndependentMonths } from '../project/photos-of-several-months';
import { DesignOfNewCalendar } from './design-of-new-calendar';
import { SectionsOfNewCalendar } from './sections-of-new-calendar';
import { withSharedPictures } from './shared-pictures';

@Injectable({ providedIn: 'root' })
@NamedLogger('CalendarProjectCreator')
export class CalendarProjectCreator extends PagedProjectCreator<CalendarProject> {
  private readonly structureGenerator = inject(StructureGenerator);
  private readonly largePlacePhotos = inject(LargePlacePhotos);
  private readonly sectionsOfNewCalendar = inject(SectionsOfNewCalendar);
  private readonly designOfNewCalendar = inject(DesignOfNewCalendar);
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly persistedDesignPersistor = inject(PersistedCalendarDesignPersistor);
  private readonly editedDesignActions = inject(EditedCalendarDesignActions);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly leftOutPhotosMessage = inject(LeftOutPhotosMessage);

  constructor() {
    super(RouteNames.Calendar, inject(ApplyCalendarProjectLayoutActions));
  }

  override initializeAnalysisDesignSettings(): void {
    const product = this.selectedProductQuery.requireSelectedProduct();
    this.persistedDesignPersistor.setSettings(this.designOfNewCalendar.defaultSettings(product));
  }

  /** Who has given the photos to their months knows what is left out. */
  override async createProject(request: ProjectRequest): Promise<readonly RouteName[]> {
    const route = await super.createProject(request);
    if (!this.setupQuery.getValue().assignedManually) this.leftOutPhotosMessage.prepare();
    return route;
  }

  protected override async projectOf(request: ProjectRequest): Promise<CalendarProject> {
    const { product, addons, resources, withAi } = request;
    const fewest = minRecommendedNumberOfPhotos(product);
    const structure = this.structureGenerator.generateStructure(resources, Infinity, fewest);
    const [photos, sections] = await Promise.all([
      this.largePlacePhotos.measuredForCovers(structure, product),
      this.sectionsOfNewCalendar.sectionsOf(structure, request),
    ]);
    const { library, designSettings } = this.designOfNewCalendar.designFor({ product, photos });
    const selectedAddOns = this.designOfNewCalendar.addOnsFor(addons);
    const shared = withSharedPictures(withPhotoForEachMonth(library, sections));
    const calendar = {
      ...newCalendarProject(product.key, selectedAddOns, designSettings),
      library: withIndependentMonths(shared, sections),
      sections,
    };
    const mode = withAi ? LayoutGeneratorMode.AI : LayoutGeneratorMode.Manual;
    return onlyPlacedSelected(this.layoutQuery.calculateLayout(calendar, product, mode));
  }

  protected override reloadEditedDesign(): void {
    this.editedDesignActions.loadDataFromStore(false);
  }
}

/** A month of which no photo was chosen shows at least its first one. */
function withPhotoForEachMonth(
  library: readonly PlaceableResource[],
  sections: readonly Section[],
): readonly PlaceableResource[] {
  const entries = listToMapById(library);
  const isEmpty = ({ items }: Section) => !items.some((id) => entries.get(id)?.selected);
  const firstIds = new Set(sections.filter(isEmpty).map(({ items }) => items[0]));
  return library.map((entry) => (firstIds.has(entry.id) ? { ...entry, selected: true } : entry));
}

/** What found no place is left out as if the customer had done it, and can be taken in again. */
function onlyPlacedSelected(calendar: CalendarProject): CalendarProject {
  const placed = new Set(
    calendar.layout?.pages.flatMap(({ resources }) =>
      resources.map((item) => item.placeableResourceId),
    ),
  );
  const library = calendar.library.map((entry) =>
    entry.selected && !placed.has(entry.id) ? { ...entry, selected: false } : entry,
  );
  return { ...calendar, library };
}
