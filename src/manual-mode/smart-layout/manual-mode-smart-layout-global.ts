import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';

interface SmartLayoutGlobalState {
  /** Whether pages that are added lay out their photos by themselves. */
  readonly enableSmartLayoutGlobally: boolean;
}

@Injectable({ providedIn: 'root' })
class ManualModeSmartLayoutGlobalStore extends Store<SmartLayoutGlobalState> {
  constructor() {
    super('manual-mode-smart-layout-global', 'open-page-based', {
      enableSmartLayoutGlobally: true,
    });
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeSmartLayoutGlobalQuery extends Query<SmartLayoutGlobalState> {
  constructor() {
    super(inject(ManualModeSmartLayoutGlobalStore));
  }

  readonly enableSmartLayoutGlobally = computed(() => this.state().enableSmartLayoutGlobally);
}

@Injectable({ providedIn: 'root' })
export class ManualModeSmartLayoutGlobalPersistor {
  private readonly store = inject(ManualModeSmartLayoutGlobalStore);

  setEnableSmartLayoutGlobally(enableSmartLayoutGlobally: boolean): void {
    this.store.update({ enableSmartLayoutGlobally });
  }
}
