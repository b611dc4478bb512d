import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { ManualModeQuery } from '../document/query';
import type { CustomDesign, CustomDesignFile } from './custom-design';

export interface CustomDesignEntry {
  readonly customDesign: CustomDesign;
  /** That of the file, which may hold other designs too. */
  readonly path: string;
}

interface CustomDesignsState {
  readonly customDesigns: readonly CustomDesignEntry[];
}

@Injectable({ providedIn: 'root' })
class ManualModeCustomDesignsStore extends Store<CustomDesignsState> {
  constructor() {
    super('manual-mode-custom-design', 'device', { customDesigns: [] });
  }
}

/** The designs that customers have made themselves. They belong to no project. */
@Injectable({ providedIn: 'root' })
export class ManualModeCustomDesignsQuery extends Query<CustomDesignsState> {
  private readonly query = inject(ManualModeQuery);

  constructor() {
    super(inject(ManualModeCustomDesignsStore));
  }

  readonly customDesignsFromAllProducts = computed(() => this.state().customDesigns);
  readonly customDesignsForProduct = computed(() => {
    const { key } = this.query.selectedProduct();
    return this.customDesignsFromAllProducts().filter(
      ({ customDesign }) => customDesign.layout.productKey === key,
    );
  });
}

@Injectable({ providedIn: 'root' })
export class ManualModeCustomDesignsPersistor {
  private readonly store = inject(ManualModeCustomDesignsStore);

  addCustomDesigns(files: readonly CustomDesignFile[]): void {
    const added = files.flatMap(({ path, customDesignContainer: { designs } }) =>
      designs.map((customDesign) => ({ customDesign, path })),
    );
    this.store.update({ customDesigns: [...this.store.getValue().customDesigns, ...added] });
  }

  /** Together with all others of the same file. */
  deleteCustomDesign({ path }: CustomDesignEntry): void {
    const { customDesigns } = this.store.getValue();
    this.store.update({ customDesigns: customDesigns.filter((each) => each.path !== path) });
  }
}
