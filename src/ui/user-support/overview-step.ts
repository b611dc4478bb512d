import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonPrimary } from '../controls/buttons/buttons';
import { Autofocus } from '../controls/text-fields/autofocus';
import { FtusElementDescriptionV2 } from './element-description';
import { SkippableFtusStep } from './ftus-step-component';

/** Points from the pages of a project to one of the ways to change them. */
@Component({
  selector: 'lv-ftus-overview-step',
  imports: [Autofocus, ButtonPrimary, FtusElementDescriptionV2, TranslatePipe],
  template: `
    @if (ftusStep; as step) {
      <lv-ftus-element-description-v2 [selector]="step.selector" [highlight]="step.selector">
        <p id="overview-step" ftus-description-content>{{ step.descriptionKey | translate }}</p>
        <button
          type="button"
          lv-button-primary
          lvAutofocus
          ftus-description-actions
          (click)="done()"
        >
          {{ 'COMMON.ALRIGHT' | translate }}
        </button>
      </lv-ftus-element-description-v2>
    }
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
  host: { role: 'dialog', 'aria-modal': 'true', 'aria-labelledby': 'overview-step' },
})
export class FtusOverviewStep extends SkippableFtusStep {}
