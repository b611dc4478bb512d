import { Component, computed, inject } from '@angular/core';
import { isRaisedTextNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { RaisedPrintSelectorComponent } from '@/products/add-ons/raised-print-selector';
import { RaisedPrintAction } from '../actions/texts/raised-print-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeQuery } from '../document/query';
import { ManualModeSelectionQuery } from '../view/selection';

/** Has the selected text printed raised, and says what that costs. */
@Component({
  selector: 'lv-raised-print-panel',
  imports: [RaisedPrintSelectorComponent],
  template: `
    <lv-raised-print-selector
      [isPhotoBookProduct]="isPhotobook()"
      [addOnOptions]="options()"
      [selectedAddOnOption]="isRaised() ? options()[0] : undefined"
      (selectedAddOnOptionChange)="choose($event !== undefined)"
    />
  `,
})
export class RaisedPrintPanel {
  private readonly runner = inject(UserActionRunner);
  private readonly raisedPrintAction = inject(RaisedPrintAction);
  private readonly selectedNodes = inject(ManualModeSelectionQuery).selectedNodes;

  protected readonly isPhotobook = inject(ManualModeQuery).isPhotobookProduct;
  protected readonly options = computed(() => [this.raisedPrintAction.addOnOption() ?? []].flat());
  protected readonly isRaised = computed(() => this.selectedNodes().some(isRaisedTextNode));

  protected choose(isRaised: boolean): void {
    const event = { source: AnalyticsEventSource.ACTION_MENU };
    void this.runner.run(this.raisedPrintAction, event, isRaised);
  }
}
