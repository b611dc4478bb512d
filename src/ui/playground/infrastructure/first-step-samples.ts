import { Component, signal } from '@angular/core';
import { ButtonPrimary, ButtonSecondary } from '../../controls/buttons/buttons';
import type { PopupPlacement } from '../../popup/popup-position';
import {
  FtusElementDescription,
  FtusElementDescriptionV2,
} from '../../user-support/element-description';

@Component({
  selector: 'lv-first-step-samples',
  imports: [ButtonPrimary, ButtonSecondary, FtusElementDescription, FtusElementDescriptionV2],
  template: `
    <div class="row">
      @for (placement of placements; track placement) {
        <button lv-button-secondary type="button" (click)="arrow.set(placement)">
          {{ placement }}
        </button>
      }
      <button lv-button-secondary type="button" data-sample-target (click)="isCardShown.set(true)">
        Card
      </button>
    </div>
    @if (arrow(); as placement) {
      <lv-ftus-element-description selector="[data-sample-target]" [placement]="placement">
        <p>Hier öffnest du die Karte.</p>
        <button
          lv-button-primary
          type="button"
          [lightBackground]="true"
          (click)="arrow.set(undefined)"
        >
          Weiter
        </button>
      </lv-ftus-element-description>
    }
    @if (isCardShown()) {
      <lv-ftus-element-description-v2
        selector="[data-sample-target]"
        highlight="[data-sample-target]"
        placement="bottom"
      >
        <p ftus-description-content>Von hier aus geht es zur freien Gestaltung.</p>
        <button
          ftus-description-actions
          lv-button-primary
          type="button"
          (click)="isCardShown.set(false)"
        >
          Alles klar
        </button>
      </lv-ftus-element-description-v2>
    }
  `,
  styleUrl: '../samples.css',
})
export class FirstStepSamples {
  protected readonly placements: readonly PopupPlacement[] = [
    'top',
    'top-start',
    'right',
    'right-end',
    'bottom',
    'bottom-start',
    'left',
  ];
  protected readonly arrow = signal<PopupPlacement | undefined>(undefined);
  protected readonly isCardShown = signal(false);
}
