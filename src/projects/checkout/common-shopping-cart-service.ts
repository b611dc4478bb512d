import { inject, Injectable, type Type } from '@angular/core';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import { UserQuery } from '@/backend/session/user-store';
import { AnalyticsEvent } from '@/core/analytics-events';
import { singleFlight } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { countWhere } from '@/core/util/collections';
import { blockingWarnings, type ProjectWarning, WarningType } from '@/model/project-warnings';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { SAVE_PROJECT_REMINDER } from '@/products/features/feature-names';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ProjectValidationErrorsDialog } from '@/ui/dialogs/project-validation-errors-dialog';
import type { QuestionDialog } from '@/ui/dialogs/text-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import {
  type CheckoutSaveMode,
  ShouldSaveProjectBeforeCheckoutService,
} from '../contracts/should-save-project-before-checkout-service';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { SaveReminderAction } from '../save-reminder/save-reminder-action';
import { WarningList } from '../warnings/warning-list';
import {
  ImageUploadAuthenticationDialog,
  type OrderDoubts,
  ProjectValidationWarningsDialog,
} from './checkout-dialogs';
import { PriceCheck } from './price-check';
import { ShoppingCartProjectUploadService } from './shopping-cart-project-upload-service';

export enum ValidationDialogResult {
  Continue = 'Continue',
  Cancel = 'Cancel',
}

/** One is too long for its frame, or lies where the page may be cut. */
const CUT_OFF_TEXTS: ReadonlySet<WarningType> = new Set([
  WarningType.RICH_TEXT_OVERFLOW,
  WarningType.PLACEMENT_INCORRECT,
]);

/** The gates between a cart button and the order, for designers of every kind. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CommonShoppingCartService')
export class CommonShoppingCartService {
  private readonly shouldSaveService = inject(ShouldSaveProjectBeforeCheckoutService);
  private readonly projectUploadService = inject(ShoppingCartProjectUploadService);
  private readonly priceCheck = inject(PriceCheck);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly warningList = inject(WarningList);
  private readonly userQuery = inject(UserQuery);
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  beforeAddingToShoppingCart(): void {
    this.saveReminderAction.stopScheduler();
  }

  async afterAddingToShoppingCart(productKey: string): Promise<void> {
    const product = this.productMetadataRepository.getProductMetadataOptional(productKey);
    if (!product?.allowedFeatures.includes(SAVE_PROJECT_REMINDER)) return;
    await this.saveReminderAction.resumeScheduler();
  }

  /** What nobody could print has to be mended; about anything else the customer decides. */
  async handleValidationWarnings(
    warnings: readonly ProjectWarning[],
    dialog: Type<QuestionDialog<OrderDoubts>> = ProjectValidationWarningsDialog,
    unplacedPhotoCount = 0,
  ): Promise<ValidationDialogResult> {
    const hasWarnings = warnings.length > 0;
    if (!hasWarnings && unplacedPhotoCount === 0) return ValidationDialogResult.Continue;
    const types = warnings.map(({ warning }) => warning);
    const [errorType] = blockingWarnings(types);
    if (errorType !== undefined) {
      await this.portalService.openDialog(ProjectValidationErrorsDialog, { errorType });
      return ValidationDialogResult.Cancel;
    }
    const answer = await this.portalService.openDialog(dialog, {
      hasWarnings,
      emptyPlaceCount: countWhere(types, (type) => type === WarningType.IMAGE_PLACEHOLDER_EMPTY),
      hasEmptyPages: types.includes(WarningType.EMPTY_PAGE),
      hasCutOffTexts: types.some((type) => CUT_OFF_TEXTS.has(type)),
      unplacedPhotoCount,
    });
    const goesOn = answer === DialogResult.Confirm;
    if (!goesOn && hasWarnings) this.warningList.isOpen.set(true);
    return toGateAnswer(goesOn);
  }

  /**
   * Orders the open project in the given form. Calls that overlap share one order. Signing in takes
   * as long as the customer likes; `renew` answers what the project has become by then, and
   * `findAgreedPrice` for how much this customer has begun the order earlier.
   */
  readonly startUpload = singleFlight(
    async (
      project: ProjectModel,
      mode: CheckoutSaveMode,
      renew?: () => Promise<ProjectModel>,
      findAgreedPrice?: () => Promise<number | undefined>,
    ): Promise<ValidationDialogResult> => {
      this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.START_ADD_TO_SHOPPING_CART, {});
      const shownPrice = await this.priceCheck.priceOf(project);
      const savesFirst = await this.shouldSaveService.shouldSave(project, mode);
      if (savesFirst.type === 'err') return ValidationDialogResult.Cancel;
      const signedIn = await this.ensureUserLoggedIn();
      if (signedIn === ValidationDialogResult.Cancel) return signedIn;
      const isStillOpen = this.openProjectHolder.record?.projectId === project.id;
      if (!isStillOpen) return ValidationDialogResult.Cancel;
      const ordered = (await renew?.()) ?? project;
      const agreedPrice = (await findAgreedPrice?.()) ?? shownPrice;
      const isPriceAccepted = await this.priceCheck.isAccepted(ordered, agreedPrice);
      if (!isPriceAccepted) return ValidationDialogResult.Cancel;
      this.logger.info(this, 'starting upload');
      await this.projectUploadService.uploadProject(ordered, savesFirst.value);
      return ValidationDialogResult.Continue;
    },
  );

  async ensureUserLoggedIn(): Promise<ValidationDialogResult> {
    if (this.userQuery.getValue().user) return ValidationDialogResult.Continue;
    const answer = await this.portalService.openDialog(ImageUploadAuthenticationDialog);
    if (answer !== DialogResult.Confirm) return ValidationDialogResult.Cancel;
    return toGateAnswer((await this.userLoginActions.login()) !== undefined);
  }
}

function toGateAnswer(goesOn: boolean): ValidationDialogResult {
  return goesOn ? ValidationDialogResult.Continue : ValidationDialogResult.Cancel;
}
