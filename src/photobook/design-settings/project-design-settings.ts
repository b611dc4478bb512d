import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { ProductInfoComponent } from '@/products/project-price/product-info';
import { DesignExit } from '@/projects/design-settings/design-exit';
import { DesignForm, DesignSection } from '@/projects/design-settings/design-form';
import { DesignSettingsCoverComponent } from '@/projects/design-settings/design-settings-cover';
import { DesignSettingsTitleComponent } from '@/projects/design-settings/design-settings-title';
import { RaisedPrintChoice } from '@/projects/design-settings/raised-print-choice';
import { RaisedPrintFtusComponent } from '@/projects/design-settings/raised-print-ftus';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { DesignSettingsColorComponent } from '../design-choice/design-settings-color';
import { DesignSettingsStyleComponent } from '../design-choice/design-settings-style';
import { EditedBookPrice } from './edited-book-price';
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
    ProductInfoComponent,
    RaisedPrintChoice,
    RaisedPrintFtusComponent,
    TranslatePipe,
  ],
  templateUrl: './project-design-settings.html',
  styles: `
    lv-product-info {
      margin-bottom: var(--space-4);
    }
  `,
  providers: [DesignExit, EditedBookPrice],
})
export class ProjectDesignSettingsComponent {
  private readonly portalService = inject(PortalService);
  private readonly exit = inject(DesignExit);
  protected readonly editedBook = inject(EditedBookPrice);
  private readonly raisedPrint = toSignal(inject(TemporaryAddOnsQuery).selectedRaisedPrintOption$);

  protected readonly query = inject(ProjectDesignSettingsQuery);
  protected readonly actions = inject(ProjectDesignSettingsActions);

  /** Where the title is printed, a translation key. */
  protected readonly titleDescription = computed(() => {
    const hasSpineTitle = this.editedBook.hasSpineTitle();
    if (!hasSpineTitle) return 'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITHOUT_SPINE';
    if (hasSpineTitle === 'maybe') return 'DESIGN.COVER.TITLE.SUPPORT_TEXT_MAYBE_WITH_SPINE';
    return this.raisedPrint()
      ? 'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITH_SPINE_AND_RP'
      : 'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITH_SPINE_NO_RP';
  });

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
  }

  protected async cancel(): Promise<void> {
    await this.exit.cancel({ apply: () => void this.confirm() });
  }

  protected async confirm(): Promise<void> {
    if (this.query.hasSectionsWithOwnDesign()) {
      const answer = await this.portalService.openDialog(SectionDesignOverrideDialog);
      if (answer === DialogResult.Confirm) this.actions.overrideSectionDesigns();
    }
    await this.exit.leave();
  }
}
