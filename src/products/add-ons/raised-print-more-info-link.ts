import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';

@Component({
  selector: 'lv-raised-print-more-info-link',
  imports: [TranslatePipe],
  template: `
    <button type="button" lv-button-unstyled [class]="color()" (click)="openInformation()">
      {{ 'RAISED_PRINT.MORE_INFO' | translate }}
    </button>
  `,
  styles: `
    button {
      min-height: 32px;
      font-size: var(--text-sm);
      text-decoration: underline;
    }

    .blue {
      color: var(--color-primary);
    }

    /* Stands in running text, where a taller button would tear the lines apart. */
    .text {
      position: relative;
      min-height: 0;

      &::after {
        position: absolute;
        inset: -10px 0;
        content: '';
      }
    }

    @media (pointer: coarse) {
      button {
        min-height: 44px;
      }
    }
  `,
})
export class RaisedPrintMoreInfoLinkComponent {
  private readonly navigationService = inject(NavigationService);

  readonly isPhotoBookProduct = input(false);
  readonly color = input<'blue' | 'text'>('blue');

  protected openInformation(): Promise<void> {
    const link = this.isPhotoBookProduct()
      ? 'RAISED_PRINT.PHOTOBOOK.MORE_INFO_LINK'
      : 'RAISED_PRINT.MORE_INFO_LINK';
    return this.navigationService.redirectToExternalLink(link, false);
  }
}
