import { Injectable, inject } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';

/** How far an element was scrolled, in px. */
export interface ScrollPosition {
  readonly id: string;
  readonly top: number;
  readonly left: number;
}

@Injectable({ providedIn: 'root' })
class ScrollPositionStore extends EntityStore<ScrollPosition> {
  constructor() {
    super('scroll-position', 'open-project', {}, ({ id }) => id);
  }
}

@Injectable({ providedIn: 'root' })
export class ScrollPositionQuery extends EntityQuery<ScrollPosition> {
  constructor() {
    super(inject(ScrollPositionStore));
  }

  getScrollPosition(id: string): ScrollPosition | undefined {
    return this.getValue().entities.get(id);
  }
}

@Injectable({ providedIn: 'root' })
export class ScrollPositionActions {
  private readonly store = inject(ScrollPositionStore);

  setScrollPosition(position: ScrollPosition): void {
    this.store.upsert([position]);
  }
}
