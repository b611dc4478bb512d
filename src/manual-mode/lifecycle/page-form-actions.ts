import { inject, Injectable } from '@angular/core';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeCalendariumConversionQuery } from '../document/calendarium-conversion-query';
import type { ManualModeDocument } from '../document/state';
import { adaptNodesToProductVariant } from '../page-layouts/adapt-to-variant';
import { applyDefaultLayoutsToPages } from '../page-layouts/apply-layout';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { withSpineTitleKept } from '../pages/spine-title';
import { PredefinedLayoutsChangedDialogComponent } from './predefined-layouts-changed-dialog';

export interface FormedPages {
  readonly document: ManualModeDocument;
  /** What the product has on its pages by itself has changed since the project was stored. */
  readonly isChanged: boolean;
}

/** Gives the pages of a project that comes in the form that its product has now. */
@Injectable({ providedIn: 'root' })
export class PageFormActions {
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly calendariumConversionQuery = inject(ManualModeCalendariumConversionQuery);
  private readonly portalService = inject(PortalService);

  async formPages(
    document: ManualModeDocument,
    product: ProductData,
    photos: readonly StoredPhoto[],
    tellsChanges: boolean,
  ): Promise<FormedPages> {
    const context = await this.contextQuery.contextFor(document.nodes, product, { photos });
    const { layouts } = context;
    const laidOut = applyDefaultLayoutsToPages(document.nodes, document.app.pages, layouts);
    const isChanged = laidOut !== document.nodes;
    if (isChanged && tellsChanges) {
      await this.portalService.openDialog(PredefinedLayoutsChangedDialogComponent);
    }
    const adapted = adaptNodesToProductVariant({ ...document, nodes: laidOut }, context);
    const nodes = await this.calendariumConversionQuery.queryUpdatedCalendariums(adapted, layouts);
    return { document: withSpineTitleKept(document.nodes, { ...document, nodes }), isChanged };
  }
}
