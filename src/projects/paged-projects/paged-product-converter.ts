import { inject } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import { hasContent, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { AddOnOption } from '@/model/project/project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import {
  AddOnDialogResult,
  AddOnProductConverterService,
  combineAddOnDialogResults,
} from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import { priceOf } from '@/products/project-price/product-info-of';
import {
  type ProjectPriceDetails,
  ProjectPriceDetailsService,
} from '@/products/project-price/project-price-details-service';
import { InnerBleedConverterWarningService } from '../change-format/inner-bleed-converter-warning-service';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import type { ProductFormatConverter } from '../contracts/product-converter';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { ProjectCrudService } from '../saving/project-crud-service';
import type { PagedProjectHistory } from './paged-project-history';
import type { PagedProjectLayoutActions } from './paged-project-layout-actions';
import type { PagedProject, PagedProjectQuery } from './paged-project-query';
import type { PagedProjectPersistor } from './paged-project-store';

/** Makes a new project of the open book or calendar, in another format and with the same look. */
@NamedLogger('FormatChange')
export abstract class PagedProductConverter<
  Project extends PagedProject,
> implements ProductFormatConverter {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly addOnConverter = inject(AddOnProductConverterService);
  private readonly innerBleedWarning = inject(InnerBleedConverterWarningService);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly priceService = inject(ProjectPriceDetailsService);

  protected abstract readonly projectQuery: PagedProjectQuery<Project>;
  protected abstract readonly projectPersistor: PagedProjectPersistor;
  protected abstract readonly layoutActions: PagedProjectLayoutActions<Project>;
  protected abstract readonly history: PagedProjectHistory;

  /** A new project with what the open one holds; its pages are still to come. */
  protected abstract inFormat(
    project: Project,
    target: ProductData,
    addOns: readonly AddOnOption[],
  ): Project | Promise<Project>;

  async showWarnings(target: ProductData): Promise<AddOnDialogResult> {
    const { selectedAddOns } = this.requireProject();
    const offered = this.offeredAddOns(target);
    const addOns = await this.addOnConverter.showWarnings(selectedAddOns, offered);
    if (addOns === AddOnDialogResult.Stop) return addOns;
    const { library } = await this.converted(target);
    const photos = library.filter(({ selected }) => selected);
    return combineAddOnDialogResults([await this.innerBleedWarning.showWarnings(photos, target)]);
  }

  async priceIn(target: ProductData): Promise<ProjectPriceDetails | undefined> {
    const project = this.layoutActions.calculateLayout(await this.converted(target), target);
    const { productVariantKey, selectedAddOns: addOns } = project;
    const productVariant = target.productVariants.find(({ key }) => key === productVariantKey);
    return priceOf({ product: target, productVariant, addOns }, this.priceService);
  }

  /** The old format stays among the saved projects; where it can't be saved, nothing changes. */
  async convertProjectTo(target: ProductData): Promise<void> {
    const { id, productKey: from } = this.requireProject();
    if (!(await this.saveOldFormat(id))) return;
    const parameters = { from, to: target.key };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CONVERT_PROJECT, parameters);
    const project = this.layoutActions.calculateLayout(await this.converted(target), target);
    // The save has possibly given the old format another id.
    await this.unfinishedOrders.follow(this.requireProject().id, project.id);
    transaction(() => {
      this.projectPersistor.reset();
      this.layoutActions.setProject(project, target);
      this.history.reset();
    });
  }

  private async converted(target: ProductData): Promise<Project> {
    const project = this.requireProject();
    const addOns = this.addOnConverter.convertSelectedAddonsToNewProduct(
      project.selectedAddOns,
      this.offeredAddOns(target),
    );
    const converted = await this.inFormat(project, target, addOns);
    return hasContent(project) ? markAsTempCloudProject(converted) : converted;
  }

  private async saveOldFormat(id: string): Promise<boolean> {
    // In the browser a first save would begin with an account.
    const isWeb = this.platformInformationService.isWeb();
    if (isWeb && !(await this.projectCrudService.hasExistingSave(id, true))) return true;
    const { current } = this.openProjectHolder;
    assertDefined(current);
    const result = await current.save();
    return result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
  }

  private requireProject(): Project {
    const project = this.projectQuery.project();
    assertDefined(project, 'There is no project that could change its format');
    return project;
  }

  private offeredAddOns({ addOns = [] }: ProductData): AddOnOption[] {
    return this.productAddOnOptionsQuery.availableAddOnOptionsOfGroups(addOns);
  }
}
