import { inject, Injectable } from '@angular/core';
import type { PageGrid } from '@/canvas/tools/grid-tool';
import { MM } from '@/core/geometry/units';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';

@Injectable({ providedIn: 'root' })
class ManualModeGridStore extends Store<PageGrid> {
  constructor() {
    super('manual-mode-grid', 'open-page-based', {
      gridEnabled: false,
      spaceInMM: MM(10),
      gridColor: '#D5DBDD',
      inForeground: false,
    });
  }
}

/** The lines that help to place things on a page. They belong to the editor, not to the project. */
@Injectable({ providedIn: 'root' })
export class ManualModeGridQuery extends Query<PageGrid> {
  constructor() {
    super(inject(ManualModeGridStore));
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeGridPersistor {
  private readonly store = inject(ManualModeGridStore);

  setGridEnabled(gridEnabled: boolean): void {
    this.store.update({ gridEnabled });
  }

  setSpaceInMM(spaceInMM: MM): void {
    this.store.update({ spaceInMM });
  }

  setGridColor(gridColor: string): void {
    this.store.update({ gridColor });
  }

  setInForeground(inForeground: boolean): void {
    this.store.update({ inForeground });
  }
}
