import { computed, inject, Injectable, type Signal } from '@angular/core';
import type { PageZoom } from '@/canvas/tools/zoom-tool';
import { clamp } from '@/core/geometry/geometry';
import { MAX_ZOOM_LEVEL } from '@/core/limits';
import { deepEqual } from '@/core/util/equality';
import { ManualModeQuery } from '../document/query';
import { ManualModeStore } from '../document/store';

const UNZOOMED: PageZoom = { level: 1, source: 'internal' };

@Injectable({ providedIn: 'root' })
export class ManualModeZoomQuery {
  private readonly query = inject(ManualModeQuery);

  readonly zoomData: Signal<PageZoom> = computed(() => this.query.pluginData().zoom ?? UNZOOMED);
  readonly zoom = computed(() => this.zoomData().level);
}

@Injectable({ providedIn: 'root' })
export class ManualModeZoomPersistor {
  private readonly store = inject(ManualModeStore);

  setZoom({ level, source }: Omit<PageZoom, 'position'>): void {
    this.setZoomAndPosition({ level, source });
  }

  setZoomAndPosition(zoom: PageZoom): void {
    const { pluginData } = this.store.getValue().temporary;
    const next = { ...zoom, level: clamp(zoom.level, UNZOOMED.level, MAX_ZOOM_LEVEL) };
    if (deepEqual(pluginData.zoom, next)) return;
    this.store.update(({ temporary }) => {
      temporary.pluginData.zoom = next;
    });
  }

  resetZoom(): void {
    this.setZoom({ level: UNZOOMED.level, source: 'external' });
  }
}
