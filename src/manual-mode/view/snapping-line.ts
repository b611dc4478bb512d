import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';

interface SnappingLineState {
  readonly enabled: boolean;
}

@Injectable({ providedIn: 'root' })
class ManualModeSnappingLineStore extends Store<SnappingLineState> {
  constructor() {
    super('manual-mode-snapping-line', 'open-page-based', { enabled: true });
  }
}

/** Whether things are drawn to the lines of the page while they are moved. */
@Injectable({ providedIn: 'root' })
export class ManualModeSnappingLineQuery extends Query<SnappingLineState> {
  constructor() {
    super(inject(ManualModeSnappingLineStore));
  }

  readonly snappingLinesEnabled = computed(() => this.state().enabled);
}

@Injectable({ providedIn: 'root' })
export class ManualModeSnappingLinePersistor {
  private readonly store = inject(ManualModeSnappingLineStore);

  toggleSnappingLinesEnabled(): void {
    this.store.update({ enabled: !this.store.getValue().enabled });
  }
}
