import { inject, Injectable } from '@angular/core';
import { toAddOnReference } from '@/model/project/project';
import type { AddOnReference } from '@/model/project/stored-project';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { AddOnProductConverterService } from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ManualModeMetadata } from '../../document/metadata';
import { ManualModePrunedStateQuery } from '../../document/pruned-state-query';
import { ManualModeQuery } from '../../document/query';

/** Gives the open project the add-ons that another product has. */
@Injectable({ providedIn: 'root' })
export class AddOnsOnProductQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly addOnConverter = inject(AddOnProductConverterService);

  /** A raised print that the other product lacks is remembered for the way back. */
  async metadataWithAddOnsOf(target: ProductData): Promise<ManualModeMetadata> {
    const metadata = this.query.metadata();
    const { featureData } = metadata;
    const { raisedPrint, others } = await this.chosenAddOns();
    const raised = this.convertedTo(target, raisedPrint);
    const missingOption = raised.length > 0 ? undefined : raisedPrint[0]?.addOnOptionProductKey;
    return {
      ...metadata,
      selectedAddOns: [...raised, ...this.convertedTo(target, others)],
      featureData: {
        ...featureData,
        raisedPrint: { ...featureData.raisedPrint, missingOption },
      },
    };
  }

  private async chosenAddOns() {
    const document = this.query.persistedData();
    const { missingOption } = document.app.metadata.featureData.raisedPrint ?? {};
    const chosen = await this.prunedStateQuery.savedAddOnsOf(document);
    const others = this.addOnOptionsQuery.addOnsExcluding(
      this.query.selectedProduct(),
      chosen,
      AddOnType.RaisedPrintAddOn,
    );
    const raisedPrint =
      missingOption === undefined
        ? chosen.filter((each) => !others.includes(each))
        : [{ addOnOptionProductKey: missingOption }];
    return { raisedPrint, others };
  }

  private convertedTo(
    { addOns = [] }: ProductData,
    chosen: readonly AddOnReference[],
  ): readonly AddOnReference[] {
    const selected = this.addOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(chosen);
    const offered = this.addOnOptionsQuery.availableAddOnOptionsOfGroups(addOns);
    return this.addOnConverter
      .convertSelectedAddonsToNewProduct(selected, offered)
      .map(toAddOnReference);
  }
}
