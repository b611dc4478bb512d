import { inject, Injectable } from '@angular/core';
import { formatIsoDate } from '@/core/util/dates';
import { holidayToBackend } from '@/model/calendar-tables';
import type {
  PageBasedProjectModel,
  PageResource,
  StoredBorder,
  StoredFeatureData,
} from '@/model/project/stored-project';
import {
  isBackgroundProjectResource,
  isCalendariumProjectResource,
  isClipartProjectResource,
  isColorPageBackgroundProjectResource,
  isRichTextProjectResource,
  isSimpleTextProjectResource,
  type StoredResource,
} from '@/model/project/stored-resources';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { ProductAddOnOptionsQuery } from '../add-ons/add-on-option-store';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { BACKGROUND_IMAGE_TAGS } from '../catalogue/project-resources';
import { CalendarHolidayService } from '../holidays/calendar-holiday-service';
import * as feature from './feature-names';

type Project = PageBasedProjectModel;

/** What one feature means to a project; most are nothing but their name. */
export interface FeatureRule {
  readonly defaults?: () => StoredFeatureData | Promise<StoredFeatureData>;
  /** The key of what the customer is asked before something on the pages goes. */
  readonly question?: string;
  readonly remove?: (project: Project) => Project | Promise<Project>;
}

const NO_BORDER: StoredBorder = { type: 'NONE', width: 0, color: '#000000' };
const WHITE = '#FFFFFF';
const RAISED_PRINT = 'RaisedPrintAddOn';

@Injectable({ providedIn: 'root' })
export class FeatureRules {
  private readonly calendarHolidayService = inject(CalendarHolidayService);
  private readonly onDemandBundlesQuery = inject(OnDemandBundlesQuery);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);

  private readonly rules: Readonly<Record<string, FeatureRule>> = {
    [feature.ROTATE_PAGE]: {
      defaults: () => ({ rotatePage: { rotation: 0 } }),
      remove: (project) => withoutFeatureData(project, 'rotatePage'),
    },
    [feature.PROJECT_TEMPLATE]: {
      defaults: () => ({ projectTemplate: {} }),
      remove: (project) => withoutFeatureData(project, 'projectTemplate'),
    },
    [feature.TEXT]: {
      defaults: () => ({ text: { textAlign: 'CENTER', modifiers: [] } }),
      question: 'FEATURES.TEXT',
      remove: (project) => withoutFeatureData(withoutResources(project, isText), 'text'),
    },
    [feature.CALENDARIUM]: {
      defaults: () => this.newCalendariumData(),
      question: 'FEATURES.CALENDARIUM',
      remove: (project) =>
        withoutFeatureData(withoutResources(project, isCalendariumProjectResource), 'calendarium'),
    },
    [feature.CLIPARTS]: {
      question: 'FEATURES.CLIPART',
      remove: (project) => withoutResources(project, isClipartProjectResource),
    },
    [feature.BACKGROUND]: {
      question: 'FEATURES.BACKGROUND',
      remove: withWhiteBackgrounds,
    },
    [feature.BORDERS]: {
      question: 'FEATURES.BORDERS',
      remove: (project) => withBorders(project, () => NO_BORDER),
    },
    [feature.BORDER_SVG_RESOURCE]: {
      question: 'FEATURES.BORDERS',
      remove: (project) =>
        withBorders(project, (border) =>
          border.type === 'COMPLEX' ? { ...NO_BORDER, color: '' } : border,
        ),
    },
    [feature.BACKGROUND_PNG_RESOURCE]: {
      question: 'FEATURES.BACKGROUND_RESOURCE_PNG',
      remove: (project) => this.withoutBackgrounds(project, 'pngBackgroundId'),
    },
    [feature.BACKGROUND_SVG_RESOURCE]: {
      question: 'FEATURES.BACKGROUND_RESOURCE_SVG',
      remove: (project) => this.withoutBackgrounds(project, 'svgBackgroundId'),
    },
    [feature.BACKGROUND_USER_PHOTO_RESOURCE]: {
      question: 'FEATURES.BACKGROUND_RESOURCE_USER_PHOTO',
      remove: withoutBackgroundPhotos,
    },
    [feature.RAISED_PRINT_TEXT]: {
      defaults: () => ({ raisedPrint: { raisedPrintDefault: false } }),
      question: 'FEATURES.RAISE_PRINT.TEXT',
      remove: (project) => this.withoutRaisedPrint(project),
    },
  };

  ruleFor(featureName: string): FeatureRule {
    return this.rules[featureName] ?? {};
  }

  private async newCalendariumData(): Promise<StoredFeatureData> {
    const holidays = await this.calendarHolidayService.loadHolidays();
    return {
      calendarium: {
        startDate: formatIsoDate(new Date()),
        holidays: holidays.map(holidayToBackend),
        personalDays: [],
      },
    };
  }

  private withoutBackgrounds(
    project: Project,
    file: 'pngBackgroundId' | 'svgBackgroundId',
  ): Project {
    const { background } = this.onDemandBundlesQuery;
    return withoutResources(
      project,
      (resource) =>
        isBackgroundProjectResource(resource) &&
        background.requireBundle(resource.bundleId).value?.fileIds[file] !== undefined,
    );
  }

  private async withoutRaisedPrint(project: Project): Promise<Project> {
    const product = await this.productDataRepository.getProduct(project.productKey);
    const pageResources = project.pageResources.map((resource) => ({
      ...resource,
      addOns: resource.addOns.filter((addOn) => !isRaisedPrint(addOn)),
    }));
    const selectedAddOns = project.selectedAddOns.filter(
      ({ addOnOptionProductKey: key }) =>
        this.productAddOnOptionsQuery.getTypeOf(product, key) !== RAISED_PRINT,
    );
    return { ...project, pageResources, selectedAddOns };
  }
}

const isRaisedPrint = ({ type }: { readonly type: string }): boolean => type === RAISED_PRINT;

const isText = (resource: StoredResource): boolean =>
  isSimpleTextProjectResource(resource) || isRichTextProjectResource(resource);

const isBackgroundTag = (tag: PageResource['tags'][number]): boolean =>
  BACKGROUND_IMAGE_TAGS.includes(tag);

const isBackgroundPhoto = ({ tags }: PageResource): boolean => tags.some(isBackgroundTag);

function withoutFeatureData(project: Project, name: keyof StoredFeatureData): Project {
  return { ...project, featureData: { ...project.featureData, [name]: undefined } };
}

/** Together with their places on the pages. */
function withoutResources(
  project: Project,
  isRemoved: (resource: StoredResource) => boolean,
): Project {
  const removedIds = new Set(project.resources.filter(isRemoved).map(({ id }) => id));
  const pageResources = project.pageResources.filter(
    ({ id, resourceId }) => !removedIds.has(id) && !removedIds.has(resourceId),
  );
  const keptIds = new Set(pageResources.map(({ id }) => id));
  return {
    ...project,
    resources: project.resources.filter(({ id }) => !removedIds.has(id)),
    pageResources,
    pages: project.pages.map((page) => ({
      ...page,
      resources: page.resources.filter((id) => keptIds.has(id)),
    })),
  };
}

function withWhiteBackgrounds(project: Project): Project {
  const resources = project.resources.map((resource) =>
    isColorPageBackgroundProjectResource(resource) && resource.color.toUpperCase() !== WHITE
      ? { ...resource, color: WHITE }
      : resource,
  );
  return { ...project, resources };
}

function withBorders(project: Project, change: (border: StoredBorder) => StoredBorder): Project {
  const pageResources = project.pageResources.map((resource) => {
    const { borderStyle } = resource.imageStyle;
    return borderStyle && borderStyle.type !== 'NONE'
      ? { ...resource, imageStyle: { ...resource.imageStyle, borderStyle: change(borderStyle) } }
      : resource;
  });
  return { ...project, pageResources };
}

/** They stay on their pages as ordinary photos. */
function withoutBackgroundPhotos(project: Project): Project {
  const pageResources = project.pageResources.map((resource) =>
    isBackgroundPhoto(resource)
      ? {
          ...resource,
          tags: resource.tags.filter((tag) => !isBackgroundTag(tag)),
          modificationFlags: [],
        }
      : resource,
  );
  return { ...project, pageResources };
}
