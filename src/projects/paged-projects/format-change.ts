import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { PlaceableResource } from '@/core/project-model/library';
import type { AddOnOption, FrontendProject } from '@/core/project-model/project';
import { assertDefined } from '@/core/util/assertions';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import {
  AddOnDialogResult,
  AddOnProductConverterService,
  combineAddOnDialogResults,
} from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import { InnerBleedConverterWarningService } from '../change-format/inner-bleed-converter-warning-service';
import { ProjectSaveStatus } from '../contracts/project-save-handler';
import { OpenProjectHolder } from '../open-project/open-project-holder';
import { ProjectCrudService } from '../saving/project-crud-service';

interface PagedProject extends FrontendProject {
  readonly library: readonly PlaceableResource[];
}

/** What books and calendars do alike before they change to another format. */
@Injectable({ providedIn: 'root' })
@NamedLogger('FormatChange')
export class FormatChange {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly addOnConverter = inject(AddOnProductConverterService);
  private readonly innerBleedWarning = inject(InnerBleedConverterWarningService);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly analyticsService = inject(AnalyticsService);

  async showWarnings(project: PagedProject, target: ProductData): Promise<AddOnDialogResult> {
    const offered = this.offeredAddOns(target);
    const addOns = await this.addOnConverter.showWarnings(project.selectedAddOns, offered);
    if (addOns === AddOnDialogResult.Stop) return addOns;
    const photos = project.library.filter(({ selected }) => selected);
    return combineAddOnDialogResults([await this.innerBleedWarning.showWarnings(photos, target)]);
  }

  convertAddOns({ selectedAddOns }: FrontendProject, target: ProductData): AddOnOption[] {
    const offered = this.offeredAddOns(target);
    return this.addOnConverter.convertSelectedAddonsToNewProduct(selectedAddOns, offered);
  }

  /** The old format stays among the saved projects; answers false where it could not be saved. */
  async begin(project: FrontendProject, target: ProductData): Promise<boolean> {
    if (!(await this.saveOldFormat(project))) return false;
    const parameters = { from: project.productKey, to: target.key };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CONVERT_PROJECT, parameters);
    return true;
  }

  private async saveOldFormat({ id }: FrontendProject): Promise<boolean> {
    // In the browser a first save would begin with an account.
    const isWeb = this.platformInformationService.isWeb();
    if (isWeb && !(await this.projectCrudService.hasExistingSave(id, true))) return true;
    const { current } = this.openProjectHolder;
    assertDefined(current);
    const result = await current.save();
    return result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
  }

  private offeredAddOns({ addOns = [] }: ProductData): AddOnOption[] {
    return this.productAddOnOptionsQuery.availableAddOnOptionsOfGroups(addOns);
  }
}
