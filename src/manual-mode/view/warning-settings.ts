import { inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';

interface WarningSettings {
  /** From the first order on customers are told which frames are still empty. */
  readonly checkForEmptyPlaceholderWarnings: boolean;
  /** New pages may be empty for a while. */
  readonly emptyPageIdsToIgnore: ReadonlySet<string>;
}

@Injectable({ providedIn: 'root' })
class ManualModeWarningStore extends Store<WarningSettings> {
  constructor() {
    super('manual-mode-warnings', 'open-page-based', {
      checkForEmptyPlaceholderWarnings: false,
      emptyPageIdsToIgnore: new Set(),
    });
  }
}

/** What the open project is not warned about yet. */
@Injectable({ providedIn: 'root' })
export class ManualModeWarningSettingsQuery extends Query<WarningSettings> {
  constructor() {
    super(inject(ManualModeWarningStore));
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeWarningPersistor {
  private readonly store = inject(ManualModeWarningStore);

  setCheckForEmptyPlaceholderWarnings(checkForEmptyPlaceholderWarnings: boolean): void {
    this.store.update({ checkForEmptyPlaceholderWarnings });
  }

  addEmptyPageIdsToIgnore(pageIds: readonly string[]): void {
    const { emptyPageIdsToIgnore: present } = this.store.getValue();
    this.store.update({ emptyPageIdsToIgnore: new Set([...present, ...pageIds]) });
  }

  clearEmptyPageIdsToIgnore(): void {
    this.store.update({ emptyPageIdsToIgnore: new Set() });
  }
}
