import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { ProjectStores } from '../document/project-stores';

interface SnappingLineState {
  readonly enabled: boolean;
}

@Injectable({ providedIn: 'root' })
class ManualModeSnappingLineStore extends Store<SnappingLineState> {
  constructor() {
    super('manual-mode-snapping-line', { enabled: true });
    inject(ProjectStores).add(this);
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
