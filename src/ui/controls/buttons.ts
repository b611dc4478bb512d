import { ChangeDetectionStrategy, Component, Directive, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A look is the attribute alone (`lv-button-ternary`, `lv-button-round`, `lv-button-unstyled`
 * and the ones below); the classes here are for the looks that take inputs or bring content.
 */
@Directive({
  selector: '[lv-button-primary]',
  host: { '[class.dark]': 'darkBackground()', '[class.light]': 'lightBackground()' },
})
export class ButtonPrimary {
  readonly darkBackground = input(false);
  readonly lightBackground = input(false);
}

@Directive({
  selector: '[lv-button-secondary]',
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonClose {}
