import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { isDefined } from '@/core/values';
import type { AddOnOption } from '@/model/project/project';
import type { AddOnReference } from '@/model/project/stored-project';
import type { AddOnGroup } from '../catalogue/catalogue-model';

/** Texts that are printed raised are the only add-on so far. */
export enum AddOnType {
  RaisedPrintAddOn = 'RaisedPrintAddOn',
}

interface WithAddOns {
  readonly addOns?: readonly AddOnGroup[];
}

interface ProductReference {
  readonly productKey: string;
}

@Injectable({ providedIn: 'root' })
class ProductAddOnOptionsStore extends EntityStore<AddOnOption> {
  constructor() {
    super('product-add-on-options', 'country', {}, ({ productKey }) => productKey);
  }
}

@Injectable({ providedIn: 'root' })
export class ProductAddOnOptionsActions {
  private readonly store = inject(ProductAddOnOptionsStore);

  setup(options: readonly AddOnOption[]): void {
    this.store.set(options);
  }
}

/** Which add-ons a product offers, and which of a project's are still to be had. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProductAddOnOptionsQuery')
export class ProductAddOnOptionsQuery extends EntityQuery<AddOnOption> {
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);

  constructor() {
    super(inject(ProductAddOnOptionsStore));
  }

  addOnOptionOf(productKey: string): AddOnOption | undefined {
    return this.state().entities.get(productKey);
  }

  availableAddOnOptionsOfGroup(group: AddOnGroup): AddOnOption[] {
    const options = group.options.map(({ productKey }) => this.addOnOptionOf(productKey));
    if (!options.every(isDefined)) {
      this.logger.warn(
        this,
        'received AddOnGroup with missing AddOnOption, most likely we are getting an invalid project model from the backend',
      );
    }
    return options.filter(isActive);
  }

  availableAddOnOptionsOfGroups(groups: readonly AddOnGroup[]): AddOnOption[] {
    return groups.flatMap((group) => this.availableAddOnOptionsOfGroup(group));
  }

  availableAddOnOptionsOfType(product: WithAddOns, type: string): AddOnOption[] {
    const group = product.addOns?.find((candidate) => candidate.type === type);
    return group ? this.availableAddOnOptionsOfGroup(group) : [];
  }

  availableAddOnOptionsNotOfType(product: WithAddOns, type: string): AddOnOption[] {
    const group = product.addOns?.find((candidate) => candidate.type !== type);
    return group ? this.availableAddOnOptionsOfGroup(group) : [];
  }

  raisedPrintOptionOf(
    product: WithAddOns,
    selected: readonly ProductReference[],
  ): AddOnOption | undefined {
    const keys = new Set(selected.map(({ productKey }) => productKey));
    const offered = this.availableAddOnOptionsOfType(product, AddOnType.RaisedPrintAddOn);
    return offered.find(({ productKey }) => keys.has(productKey));
  }

  hasRaisedPrintOption(product: WithAddOns, selected: readonly ProductReference[]): boolean {
    return this.raisedPrintOptionOf(product, selected) !== undefined;
  }

  /** A project is printed raised in one way: as it was chosen, or else in the first that there is. */
  raisedPrintOptionFor(
    product: WithAddOns,
    references: readonly AddOnReference[],
  ): AddOnOption | undefined {
    const offered = this.availableAddOnOptionsOfType(product, AddOnType.RaisedPrintAddOn);
    const chosen = references
      .map((each) => offered.find(({ productKey }) => productKey === each.addOnOptionProductKey))
      .find(isDefined);
    return chosen ?? offered[0];
  }

  addOnsWithRaisedPrint(
    product: WithAddOns,
    references: readonly AddOnReference[],
  ): readonly AddOnReference[] {
    const option = this.raisedPrintOptionFor(product, references);
    const others = this.addOnsExcluding(product, references, AddOnType.RaisedPrintAddOn);
    return option ? [{ addOnOptionProductKey: option.productKey }, ...others] : references;
  }

  getTypeOf(product: WithAddOns, productKey: string): string | undefined {
    const offered = product.addOns?.flatMap(({ options }) => options);
    return offered?.find((option) => option.productKey === productKey)?.type;
  }

  availableAddOnOptionsOfSelectedAddOns(references: readonly AddOnReference[]): AddOnOption[] {
    return references
      .map(({ addOnOptionProductKey }) => this.addOnOptionOf(addOnOptionProductKey))
      .filter(isActive);
  }

  availableAddOnOptionsOfAddOnOptionRefs(references: readonly ProductReference[]): AddOnOption[] {
    return references.map(({ productKey }) => this.addOnOptionOf(productKey)).filter(isActive);
  }

  /** An option that left the catalogue is named by a text of its own. */
  unavailableAddOnOptionsOfSelectedAddOns(references: readonly AddOnReference[]): AddOnOption[] {
    return references
      .map(({ addOnOptionProductKey: key }) => this.addOnOptionOf(key) ?? this.placeholderFor(key))
      .filter((option) => !isActive(option));
  }

  addOnsExcluding(
    product: WithAddOns,
    references: readonly AddOnReference[],
    type: string,
  ): AddOnReference[] {
    return references.filter(
      ({ addOnOptionProductKey }) => this.getTypeOf(product, addOnOptionProductKey) !== type,
    );
  }

  private placeholderFor(productKey: string): AddOnOption {
    const localizedName = String(this.translateService.instant(`ADDONS.UNAVAILABLE.${productKey}`));
    return { productKey, status: 'Inactive', localizedName, conversionKey: '' };
  }
}

function isActive(option: AddOnOption | undefined): option is AddOnOption {
  return option?.status === 'Active';
}
