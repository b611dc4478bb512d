import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { Autofocus } from '@/ui/controls/text-fields/autofocus';
import { FtusElementDescriptionV2 } from '@/ui/user-support/element-description';
import { SkippableFtusStep } from '@/ui/user-support/ftus-step-component';

/** Explains one part of the designer right beside it. */
@Component({
  selector: 'lv-manual-mode-ftus',
  imports: [Autofocus, ButtonPrimary, FtusElementDescriptionV2, TranslatePipe],
  template: `
    @if (ftusStep; as step) {
      <lv-ftus-element-description-v2 [selector]="step.selector" [highlight]="step.highlight">
        <p id="tour-step" ftus-description-content>{{ step.descriptionKey | translate }}</p>
        <div ftus-description-actions>
          <button type="button" lv-button-ternary (click)="skip()">
            {{ 'COMMON.SKIP' | translate }}
          </button>
          <button type="button" lv-button-primary lvAutofocus (click)="done()">
            {{ 'COMMON.NEXT' | translate }}
          </button>
        </div>
      </lv-ftus-element-description-v2>
    }
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: var(--layer-overlay);
    }

    p {
      margin: 0;
    }

    div {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }
  `,
  hostDirectives: [CdkTrapFocus],
  host: { role: 'dialog', 'aria-modal': 'true', 'aria-labelledby': 'tour-step' },
})
export class TourStep extends SkippableFtusStep {}
