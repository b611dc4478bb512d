import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, computed, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSupportFlags } from '@/core/user-support';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { Autofocus } from '@/ui/controls/text-fields/autofocus';
import { whenScreenIsLeft } from '@/ui/dialogs/leave-selection-action';
import type { PopupPlacement } from '@/ui/popup/popup-position';
import { FtusElementDescriptionV2 } from '@/ui/user-support/element-description';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import { SkippableFtusStep } from '@/ui/user-support/ftus-step-component';

export const MANUAL_ASSIGNMENT_HELP: FtusStep = {
  key: UserSupportFlags.CALENDAR_MANUAL_ASSIGNMENT_SUPPORT_SHOWN,
  type: 'GENERIC_MANUAL_MODE',
  finishType: 'EXPLICIT',
  screenSize: 'ALL',
  descriptionKey: '',
};

interface Explanation {
  readonly selector: string;
  readonly placement: PopupPlacement;
  readonly text: string;
  readonly button: string;
}

const explanations: readonly [Explanation, Explanation] = [
  {
    selector: '[data-ftus-calendar-manual-assignment-bottom-bar=true]',
    placement: 'auto',
    text: 'CALENDAR.ASSIGNMENT.FTUS.BOTTOM_BAR.TEXT',
    button: 'COMMON.NEXT',
  },
  {
    selector: '[data-ftus-photo-list-first-item=true]',
    placement: 'auto-start',
    text: 'CALENDAR.ASSIGNMENT.FTUS.PHOTO_LIST.TEXT',
    button: 'COMMON.OK',
  },
];

/** Explains to customers who come for the first time how the months get their photos. */
@Component({
  selector: 'lv-calendar-manual-assignment-ftus-overlay',
  imports: [Autofocus, ButtonPrimary, FtusElementDescriptionV2, TranslatePipe],
  template: `
    @let shown = explanation();
    <lv-ftus-element-description-v2
      [selector]="shown.selector"
      [highlight]="shown.selector"
      [placement]="shown.placement"
    >
      <p id="month-assignment-help" aria-live="polite" ftus-description-content>
        {{ shown.text | translate }}
      </p>
      <button type="button" lv-button-primary lvAutofocus ftus-description-actions (click)="next()">
        {{ shown.button | translate }}
      </button>
    </lv-ftus-element-description-v2>
  `,
  styles: `
    :host {
      position: fixed;
      z-index: var(--layer-overlay);
      inset: 0;
      touch-action: none;
    }

    p {
      margin: 0;
    }
  `,
  hostDirectives: [CdkTrapFocus],
  host: { role: 'dialog', 'aria-modal': 'true', 'aria-labelledby': 'month-assignment-help' },
})
export class CalendarManualAssignmentHelp extends SkippableFtusStep {
  private readonly isFirst = signal(true);

  protected readonly explanation = computed(() => explanations[this.isFirst() ? 0 : 1]);

  constructor() {
    super();
    whenScreenIsLeft(() => this.skip());
  }

  protected next(): void {
    if (this.isFirst()) this.isFirst.set(false);
    else this.done();
  }
}
