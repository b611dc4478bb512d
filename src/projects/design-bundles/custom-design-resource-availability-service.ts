import { inject, Injectable } from '@angular/core';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  OnDemandBundlesQuery,
  OnDemandBundleStatus,
} from '@/resources/on-demand/on-demand-bundles-query';
import {
  bundleRelevantPartsOfCustomDesign,
  ProjectOnDemandFileVersionQuery,
  referencedBundleIdsOf,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import { HardDeleteService } from './hard-delete-service';
import { NativeMissingOnDemandResourcesUpdateService } from './missing-resources-update-service';

/** A customer's own design, as far as it is made of the shop's. */
interface DesignOfBundles {
  readonly layout: {
    readonly resources: readonly StoredResource[];
    readonly pageResources: readonly PageResource[];
  };
  readonly usedBundlesWithVersion: Readonly<Record<string, number>>;
}

export enum CustomDesignResourceCheck {
  NO_ACTION,
  CANCEL,
  /** The design has lost what the shop has withdrawn. */
  MISSING_RESOURCES,
}

export type CustomDesignCheckResult<Design> =
  | {
      readonly status:
        CustomDesignResourceCheck.NO_ACTION | CustomDesignResourceCheck.MISSING_RESOURCES;
      readonly customDesign: Design;
    }
  | { readonly status: CustomDesignResourceCheck.CANCEL };

/** Has all on the device that a custom design needs before it is placed. */
@Injectable({ providedIn: 'root' })
export class CustomDesignResourceAvailabilityService {
  private readonly updateService = inject(NativeMissingOnDemandResourcesUpdateService);
  private readonly hardDeleteService = inject(HardDeleteService);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);

  async validateResources<Design extends DesignOfBundles>(
    customDesign: Design,
    product: ProductData,
  ): Promise<CustomDesignCheckResult<Design>> {
    const design = {
      parts: bundleRelevantPartsOfCustomDesign(customDesign),
      recordedVersions: customDesign.usedBundlesWithVersion,
    };
    const isUpToDate = await this.updateService.bringUpToDate(design, {
      cancelLabelKey: 'COMMON.CANCEL',
      keepsWithdrawnBundles: true,
    });
    if (!isUpToDate) return { status: CustomDesignResourceCheck.CANCEL };
    // Whatever still exists has just been downloaded.
    const withdrawn = referencedBundleIdsOf(design.parts).filter(
      (id) => this.bundlesQuery.bundleStatusOf(id).value !== OnDemandBundleStatus.Downloaded,
    );
    return withdrawn.length === 0
      ? { status: CustomDesignResourceCheck.NO_ACTION, customDesign }
      : {
          status: CustomDesignResourceCheck.MISSING_RESOURCES,
          customDesign: this.withoutBundles(customDesign, product, withdrawn),
        };
  }

  private withoutBundles<Design extends DesignOfBundles>(
    customDesign: Design,
    product: ProductData,
    bundleIds: readonly string[],
  ): Design {
    const content = { ...customDesign.layout, pages: [] };
    const { remaining } = this.hardDeleteService.hardDeleteBundles(bundleIds, product, content);
    const { resources, pageResources } = remaining;
    const layout = { ...customDesign.layout, resources, pageResources };
    const parts = bundleRelevantPartsOfCustomDesign({ layout });
    const usedBundlesWithVersion = this.fileVersionQuery.getFileVersions(parts);
    return { ...customDesign, layout, usedBundlesWithVersion };
  }
}
