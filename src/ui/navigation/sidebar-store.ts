import { DestroyRef, inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { PersistorMarker, StoreMarker } from '@/core/state/role-markers';
import { Store } from '@/core/state/store';

interface SidebarState {
  readonly isOpen: boolean;
  /** The present screen shows the menu in a form of its own. */
  readonly isShownByScreen: boolean;
}

@Injectable({ providedIn: 'root' })
@StoreMarker
class SidebarStore extends Store<SidebarState> {
  constructor() {
    super('sidebar', 'device', { isOpen: false, isShownByScreen: false });
  }
}

/** Whether the app menu covers the screen. */
@Injectable({ providedIn: 'root' })
export class SidebarQuery extends Query<SidebarState> {
  constructor() {
    super(inject(SidebarStore));
  }

  readonly isOpen$ = this.select('isOpen');
  readonly isOpen = selectSignal(this, ({ isOpen }) => isOpen);
  readonly isShownByScreen = selectSignal(this, ({ isShownByScreen }) => isShownByScreen);
}

/** Every screen's menu button opens the one app menu. */
@Injectable({ providedIn: 'root' })
@PersistorMarker
export class SidebarPersistor {
  private readonly store = inject(SidebarStore);

  openSidebar(): void {
    this.store.update({ isOpen: true });
  }

  closeSidebar(): void {
    this.store.update({ isOpen: false });
  }

  /** For as long as the screen lives whose constructor calls this. */
  showByScreen(): void {
    this.store.update({ isShownByScreen: true });
    inject(DestroyRef).onDestroy(() => this.store.update({ isShownByScreen: false }));
  }
}
