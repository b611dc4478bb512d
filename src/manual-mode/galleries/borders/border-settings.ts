import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BorderThickness } from '@/model/design-settings';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { ButtonClose } from '@/ui/controls/buttons/buttons';
import { Chips } from '@/ui/controls/choices/chips';
import { ColorSelector, ColorSelectorGridSize } from '@/ui/controls/colors/color-selector';
import { ColorPickerPopup } from '../../colors/color-picker-popup';
import { ManualModeQuery } from '../../document/query';
import type { GalleryForm } from '../frame/gallery';

const THICKNESSES = Object.values(BorderThickness).filter((each) => each !== BorderThickness.none);

/** How wide a plain border is, and its colour. */
@Component({
  selector: 'lv-manual-mode-border-settings',
  imports: [ButtonClose, Chips, ColorPickerPopup, ColorSelector, TranslatePipe],
  template: `
    <header>
      <h3>{{ 'MANUAL_MODE.BOTTOM_BAR.EDIT_BORDER' | translate }}</h3>
      <button type="button" lv-button-close (click)="menuClose.emit()"></button>
    </header>
    <div class="thicknesses">
      @for (each of thicknesses; track each) {
        <lv-chips [selected]="each === currentWidth()" (clicked)="widthChange.emit(each)">
          {{ each | translate }}
        </lv-chips>
      }
    </div>
    @if (isRow()) {
      <lv-color-selector
        [gridSize]="gridSize"
        [horizontalGrid]="true"
        [hideCustomColorInput]="true"
        [scrollToSelected]="true"
        [selectedColor]="currentColor()"
        [customColors]="customColors()"
        [predefinedColors]="palette()"
        (selectedColorChange)="colorChange.emit($event.color)"
      />
    } @else {
      <lv-mm-color-picker-popup
        [name]="'MANUAL_MODE.FRAME.COLOR' | translate"
        [small]="true"
        [color]="currentColor()"
        (colorChanged)="colorChange.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
      box-sizing: border-box;
      padding: var(--space-4);
      background: var(--color-surface);
      box-shadow: var(--shadow-floating);
      outline: var(--edge-of-floating);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    h3 {
      margin: 0;
      font-size: var(--text-md);
    }

    .thicknesses {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }
  `,
  host: { role: 'dialog', '(keydown.escape)': 'menuClose.emit()' },
})
export class BorderSettings {
  private readonly shopColors = inject(PredefinedColors);
  private readonly query = inject(ManualModeQuery);

  readonly form = input.required<GalleryForm>();
  readonly currentWidth = input.required<BorderThickness>();
  readonly currentColor = input.required<string>();
  readonly menuClose = output();
  readonly widthChange = output<BorderThickness>();
  readonly colorChange = output<string>();

  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly thicknesses = THICKNESSES;
  protected readonly gridSize = ColorSelectorGridSize.MOBILE_BOTTOM;
  protected readonly palette = this.shopColors.colors;
  protected readonly customColors = computed(() => this.query.metadata().customColors);

  constructor() {
    void this.shopColors.load();
  }
}
