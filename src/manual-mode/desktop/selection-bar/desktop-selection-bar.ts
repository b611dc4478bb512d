import { Component, computed, effect, inject, input, linkedSignal } from '@angular/core';
import type { XywhRect } from '@/core/geometry/geometry';
import { RaisedPrintAction } from '../../actions/texts/raised-print-action';
import { SelectionBar } from '../../selection-bar/selection-bar';
import { type SelectionPanel, SelectionPanels } from '../../selection-panels/selection-panels';
import { ManualModeSelectionQuery } from '../../view/selection';
import { SelectionBarPanel } from './selection-bar-panel';

/** Stands below the only selected node, together with the settings that are opened with it. */
@Component({
  selector: 'lv-desktop-selection-bar',
  imports: [SelectionBar, SelectionBarPanel],
  template: `
    @if (isAlone()) {
      <lv-dynamic-action-menu [anchor]="anchor()" [(openPanel)]="openPanel">
        @if (openPanel(); as panel) {
          <lv-selection-bar-panel [panel]="panel" [anchor]="anchor()" />
        }
      </lv-dynamic-action-menu>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class DesktopSelectionBar {
  private readonly selectedNodeIds = inject(ManualModeSelectionQuery).selectedNodeIds;

  readonly anchor = input.required<XywhRect>();

  protected readonly isAlone = computed(() => this.selectedNodeIds().length === 1);
  protected readonly openPanel = linkedSignal<readonly string[], SelectionPanel | undefined>({
    source: this.selectedNodeIds,
    computation: () => undefined,
  });

  constructor() {
    const { isNews } = inject(RaisedPrintAction);
    const { raisedPrint } = inject(SelectionPanels);
    effect(() => {
      if (!raisedPrint.isOffered() || !isNews()) return;
      isNews.set(false);
      this.openPanel.set(raisedPrint);
    });
  }
}
