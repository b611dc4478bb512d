import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A look is the attribute alone (`lv-button-ternary`, `lv-button-round`, `lv-button-unstyled`
 * and the ones below); the classes here are for the looks that take inputs or bring content.
 */
@Component({
  selector: '[lv-button-primary]',
  template: '<ng-content />',
  host: { '[class.dark]': 'darkBackground()', '[class.light]': 'lightBackground()' },
})
export class ButtonPrimary {
  readonly darkBackground = input(false);
  readonly lightBackground = input(false);
}

@Component({
  selector: '[lv-button-secondary]',
  template: '<ng-content />',
  host: { '[class.inverse]': 'darkBackground()' },
})
export class ButtonSecondary {
  readonly darkBackground = input(false);
}

@Component({
  selector: '[lv-button-close]',
  imports: [TranslatePipe],
  template: `
    <span class="designer-icon-cancel" aria-hidden="true"></span>
    <ng-content>
      <span class="visually-hidden">{{ 'CONTROLS.CLOSE' | translate }}</span>
    </ng-content>
  `,
})
export class ButtonClose {}
