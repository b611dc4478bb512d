import type { LayoutSettings } from '@/core/design-settings';
import { isTempCloudProject, markAsTempCloudProject } from '@/core/project-model/cloud-marks';
import { parseLibraryVisibility, type PlaceableResource } from '@/core/project-model/library';
import {
  type AddOnOption,
  newProjectBase,
  type PhotoBookProject,
  toBackendProjectBase,
} from '@/core/project-model/project';
import { ProjectType } from '@/core/project-model/project-kinds';
import type { BookProjectModel, StoredWarning } from '@/core/project-model/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  layoutSettingsToBackend,
  layoutSettingsToFrontend,
  type NamedLayoutStyle,
  sectionStatistics,
} from '@/projects/mapping/automatic-mode/layout-settings-mapping';
import { libraryToBackendResources } from '@/projects/mapping/automatic-mode/library-mapping';
import { pagesToBackend, pagesToFrontend } from '@/projects/mapping/automatic-mode/pages-mapping';
import { MissingLayoutSettingsError } from '@/projects/mapping/automatic-mode/project-corrupted-error';
import {
  sectionsToBackend,
  sectionsToFrontend,
} from '@/projects/mapping/automatic-mode/sections-mapping';
import type { ProjectLayoutSettings } from '../design-settings/book-design-settings';

/** What a stored book says beside the book itself. */
export interface StorageContext extends Pick<
  BookProjectModel,
  'clientVersion' | 'productDataVersion'
> {
  readonly product: ProductData;
  readonly predefinedStyles: readonly NamedLayoutStyle[];
  readonly warnings: readonly StoredWarning[];
  readonly fileVersionsOf: (
    parts: Pick<BookProjectModel, 'resources' | 'pageResources'>,
  ) => BookProjectModel['fileVersions'];
}

/** Between a book in memory and its stored form. */
export const photobookProjectMapper = {
  frontendToBackend(project: PhotoBookProject, context: StorageContext): BookProjectModel {
    const { product, predefinedStyles, warnings, productDataVersion, clientVersion } = context;
    const { frontCoverResourceIds, backCoverResourceIds } = project.layoutSettings;
    const layoutSettings = requireLayoutSettings(project.layoutSettings.layoutSettings);
    const { pages, pageResources } = pagesToBackend(project.library, project);
    const resources = libraryToBackendResources(project.library);
    const stored: BookProjectModel = {
      ...toBackendProjectBase(project, clientVersion),
      type: 'book',
      sections: sectionsToBackend(project.sections, predefinedStyles, product),
      pages,
      pageResources,
      resources,
      layoutSettings: layoutSettingsToBackend(layoutSettings),
      frontCoverResourceIds,
      backCoverResourceIds,
      libraryVisibility: project.libraryVisibility,
      statistics: sectionStatistics(layoutSettings, predefinedStyles, product),
      fileVersions: context.fileVersionsOf({ resources, pageResources }),
      warnings,
      customColors: [],
      productDataVersion,
    };
    return isTempCloudProject(project) ? markAsTempCloudProject(stored) : stored;
  },

  backendToFrontend(
    stored: BookProjectModel,
    library: readonly PlaceableResource[],
    selectedAddOns: readonly AddOnOption[],
  ): PhotoBookProject {
    const { productVariantKey, lastModifiedDate, sections, pages, pageResources } = stored;
    const project: PhotoBookProject = {
      ...newProjectBase({
        ...stored,
        projectType: ProjectType.PHOTOBOOK,
        lastSavedDate: new Date(lastModifiedDate),
        selectedAddOns,
      }),
      layout: {
        pages: pagesToFrontend(pages, pageResources),
        productVariantKey,
        staticResources: [],
      },
      library,
      sections: sectionsToFrontend(sections),
      layoutSettings: designSettingsFromBackendProject(stored),
      libraryVisibility: parseLibraryVisibility(stored.libraryVisibility),
    };
    return isTempCloudProject(stored) ? markAsTempCloudProject(project) : project;
  },
};

export function designSettingsFromBackendProject({
  frontCoverResourceIds,
  backCoverResourceIds,
  layoutSettings,
}: BookProjectModel): ProjectLayoutSettings {
  return {
    frontCoverResourceIds,
    backCoverResourceIds,
    layoutSettings: requireLayoutSettings(layoutSettingsToFrontend(layoutSettings)),
  };
}

/** Projects come from files, which may lack anything. */
function requireLayoutSettings(settings: LayoutSettings | undefined): LayoutSettings {
  return settings ?? MissingLayoutSettingsError.throwNewError();
}
