import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { DialogResult } from '@/core/enums';
import { RouteNames } from '@/core/routes';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { RaisedPrintSelectorComponent } from '@/products/add-ons/raised-print-selector';
import {
  TemporaryAddOnsActions,
  TemporaryAddOnsPersistor,
  TemporaryAddOnsQuery,
} from '@/products/add-ons/temporary-add-ons';
import { hasSpineRegion } from '@/products/catalogue/product-variants';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { DesignForm, DesignSection } from '@/projects/design-settings/design-form';
import { DesignSettingsTitleComponent } from '@/projects/design-settings/design-settings-title';
import { RaisedPrintFtusComponent } from '@/projects/design-settings/raised-print-ftus';
import { PortalService } from '@/ui/portal/portal-service';
import { DesignSettingsColorComponent } from '../design-choice/design-settings-color';
import { DesignSettingsStyleComponent } from '../design-choice/design-settings-style';
import { DesignSettingsCoverComponent } from './design-settings-cover';
import { ProjectDesignSettingsActions } from './project-design-settings-actions';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';
import { SectionDesignOverrideDialog } from './section-design-override-dialog';

/** The design of the whole book. The book takes it over when the screen is left. */
@Component({
  selector: 'lv-project-design-settings',
  imports: [
    DesignForm,
    DesignSection,
    DesignSettingsColorComponent,
    DesignSettingsCoverComponent,
    DesignSettingsStyleComponent,
    DesignSettingsTitleComponent,
    RaisedPrintFtusComponent,
    RaisedPrintSelectorComponent,
    TranslatePipe,
  ],
  templateUrl: './project-design-settings.html',
})
export class ProjectDesignSettingsComponent {
  private readonly router = inject(Router);
  private readonly portalService = inject(PortalService);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly product = inject(SelectedProductQuery).selectedProduct;

  protected readonly query = inject(ProjectDesignSettingsQuery);
  protected readonly actions = inject(ProjectDesignSettingsActions);
  protected readonly addOnsActions = inject(TemporaryAddOnsActions);

  protected readonly raisedPrintOptions = computed(() => {
    const product = this.product();
    if (!product) return [];
    const type = AddOnType.RaisedPrintAddOn;
    return this.addOnOptionsQuery.availableAddOnOptionsOfType(product, type);
  });
  protected readonly raisedPrintOption = toSignal(
    inject(TemporaryAddOnsQuery).selectedRaisedPrintOption$,
  );

  /** Where the title is printed, a translation key. */
  protected readonly titleDescription = computed(() => {
    const product = this.product();
    if (!product || !hasSpineRegion(product)) {
      return 'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITHOUT_SPINE';
    }
    return this.raisedPrintOption()
      ? 'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITH_SPINE_AND_RP'
      : 'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITH_SPINE_NO_RP';
  });

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
  }

  protected async cancel(): Promise<void> {
    const apply = () => void this.confirm();
    const discard = () => {
      this.actions.loadDataFromStore(this.query.state().analysisMode);
      this.temporaryAddOnsPersistor.reset();
      void this.leave();
    };
    if (this.query.hasChanges$.value) await this.leaveSelectionAction.leave({ apply, discard });
    else discard();
  }

  protected async confirm(): Promise<void> {
    if (this.query.hasSectionsWithOwnDesign()) {
      const answer = await this.portalService.openDialog(SectionDesignOverrideDialog);
      if (answer === DialogResult.Confirm) this.actions.overrideSectionDesigns();
    }
    await this.leave();
  }

  private async leave(): Promise<void> {
    const { analysisMode } = this.query.state();
    const { ImageAnalysis, Photobook } = RouteNames;
    await this.router.navigate(['/', analysisMode ? ImageAnalysis : Photobook]);
  }
}
