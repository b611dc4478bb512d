import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { roundTo } from '@/core/geometry/geometry';
import type { UndoRedoHistory } from '@/core/state/undo-redo-history';
import { InputNumberV2 } from '@/ui/controls/numbers/input-number-v2';
import {
  ManualModeBackgroundOpacityPersistor,
  SetBackgroundOpacityAction,
  type SetBackgroundOpacityArgs,
} from '../actions/backgrounds/edit-background-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import { isPageBackground } from '../document/page-backgrounds/page-backgrounds';
import { ManualModeSelectionQuery } from '../view/selection';

/** Lets the page shine through the selected background, at once and as one step of undo. */
@Component({
  selector: 'lv-transparency-panel',
  imports: [InputNumberV2, TranslatePipe],
  template: `
    <input
      #slider
      type="range"
      min="0"
      max="100"
      [value]="transparency()"
      [attr.aria-label]="'COMMON.TRANSPARENCY' | translate"
      (input)="show(slider.valueAsNumber)"
      (change)="keep()"
    />
    <lv-input-number-v2
      [min]="0"
      [max]="100"
      [showPlusMinusButtons]="false"
      [value]="transparency()"
      [aria-label]="'COMMON.TRANSPARENCY' | translate"
      (valueChange)="show($event)"
      (editFinished)="keep()"
    />
    %
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      max-width: 480px;
      margin: 0 auto;
    }

    input {
      flex: 1;
      height: var(--control-height);
      margin: 0;
      accent-color: var(--color-primary);
    }

    lv-input-number-v2 {
      --input-number-min-width: 0;
    }
  `,
})
export class TransparencyPanel {
  private readonly runner = inject(UserActionRunner);
  private readonly setOpacityAction = inject(SetBackgroundOpacityAction);
  private readonly opacityPersistor = inject(ManualModeBackgroundOpacityPersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly selectedNodes = inject(ManualModeSelectionQuery).selectedNodes;

  private readonly background = computed(() => this.selectedNodes().find(isPageBackground));
  protected readonly transparency = computed(() =>
    Math.round(100 * (1 - (this.background()?.custom.opacity ?? 1))),
  );

  private before: UndoRedoHistory | undefined;
  private shown: SetBackgroundOpacityArgs | undefined;

  protected show(transparency: number): void {
    const backgroundId = this.background()?.id;
    if (backgroundId === undefined || transparency === this.transparency()) return;
    this.before ??= this.history.snapshot();
    const opacity = roundTo(1 - transparency / 100, 2);
    this.shown = { backgroundId, opacity, history: this.before };
    this.opacityPersistor.setBackgroundOpacity(backgroundId, opacity);
  }

  protected keep(): void {
    const { shown } = this;
    this.before = undefined;
    this.shown = undefined;
    if (!shown) return;
    void this.runner.run(
      this.setOpacityAction,
      { source: AnalyticsEventSource.ACTION_MENU },
      shown,
    );
  }
}
