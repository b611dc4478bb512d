import { inject, Injectable } from '@angular/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import type {
  ChosenTemplate,
  ProjectTemplateSelection,
} from '@/products/design-mode/manual-mode-start';
import { ON_DEMAND_RESOURCE_DOWNLOAD_ACTION } from '@/resources/on-demand-download/download-tokens';
import { OnDemandBundlesAdditionalDownloadQuery } from '@/resources/on-demand/on-demand-bundles-additional-download-query';
import { DialogOutcome, DialogResult } from '@/ui/dialogs/dialog-result';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { TemplateSelectionDialog } from './template-selection-dialog';

/** Lets the customer choose a template and brings it to the device. */
@Injectable({ providedIn: 'root' })
export class TemplateSelection implements ProjectTemplateSelection {
  private readonly portalService = inject(PortalService);
  private readonly downloadQuery = inject(OnDemandBundlesAdditionalDownloadQuery);
  private readonly downloadAction = inject(ON_DEMAND_RESOURCE_DOWNLOAD_ACTION);

  readonly openTemplateSelectionDialog = singleFlight(
    async ({ key }: { readonly key: string }): Promise<ChosenTemplate> => {
      const information = await waitCovered(
        this.portalService,
        () => this.downloadQuery.fetchCurrentDownloadInformation('Template', undefined, key),
        { canBeLeft: true },
      );
      const chosen = await this.portalService.openDialog(TemplateSelectionDialog, information);
      if (chosen.templateId === undefined) return chosen;
      const ids = new Set([chosen.templateId]);
      const outcome = await this.downloadAction.openDownloadDialog('Template', ids, information);
      return outcome === DialogOutcome.Cancel ? { result: DialogResult.Cancel } : chosen;
    },
  );
}
