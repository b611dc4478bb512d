import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonPrimary } from '../controls/buttons/buttons';
import { FtusElementDescription } from './element-description';
import { FtusStepCompleter } from './ftus-step-component';

/** Points from the pages of a project to the way into the manual mode. */
@Component({
  selector: 'lv-ftus-overview-mm-button',
  imports: [ButtonPrimary, FtusElementDescription, TranslatePipe],
  template: `
    @if (ftusStep; as step) {
      <lv-ftus-element-description [selector]="step.selector" placement="right-end">
        <p>{{ step.descriptionKey | translate }}</p>
        <button lv-button-primary type="button" (click)="done()">
          {{ 'COMMON.NEXT' | translate }}
        </button>
      </lv-ftus-element-description>
    }
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
    }
  `,
})
export class FtusOverviewMmButtonComponent extends FtusStepCompleter {}
