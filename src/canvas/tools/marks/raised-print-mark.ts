import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RaisedPrintIndicator } from '@/ui/controls/labels/raised-print-indicator';
import { Tooltip } from '@/ui/controls/labels/tooltip';

export interface RaisedTexts {
  readonly onSelect: () => void;
}

@Component({
  selector: 'lv-manual-mode-raised-print-popup',
  imports: [RaisedPrintIndicator, Tooltip, TranslatePipe],
  template: `
    <lv-tooltip [text]="'MANUAL_MODE.TOOLTIP.RAISED_PRINT' | translate">
      <button type="button" lv-button-unstyled (click)="data()?.onSelect()">
        <lv-raised-print-indicator />
      </button>
    </lv-tooltip>
  `,
  styleUrl: './mark.css',
})
export class RaisedPrintMark {
  readonly data = signal<RaisedTexts | undefined>(undefined);
}
