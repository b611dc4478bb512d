import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { ColorEditButton } from '@/ui/controls/colors/color-edit-button';
import { ColorSelector, ColorSelectorGridSize } from '@/ui/controls/colors/color-selector';
import { PageStickySections, PreviewLayout } from '@/ui/controls/layouts/page-layouts';
import { DeviceBack } from '@/ui/directives/device-back';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import {
  NavbarCloseable,
  NavbarTransaction,
  NavbarTransaction2,
} from '@/ui/navigation/navbar-bars';

interface EditableColor {
  readonly key: string;
  /** A translation key. */
  readonly label: string;
  readonly value: string;
}

export interface EditableColorGroup {
  /** A translation key, where there are several groups. */
  readonly label?: string;
  readonly colors: readonly EditableColor[];
}

export interface EditedColor {
  readonly key: string;
  readonly value: string;
}

/** Puts colours together, beside or below a preview that its owner draws inside it. */
@Component({
  selector: 'lv-color-editor',
  imports: [
    ColorEditButton,
    ColorSelector,
    DeviceBack,
    NavbarCloseable,
    NavbarTransaction,
    NavbarTransaction2,
    NgTemplateOutlet,
    PageStickySections,
    PreviewLayout,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './color-editor.html',
  styleUrl: './color-editor.css',
})
export class ColorEditor {
  private readonly predefinedColors = inject(PredefinedColors);
  private readonly openKey = signal<string | undefined>(undefined);

  /** Translation keys. */
  readonly heading = input.required<string>();
  readonly description = input.required<string>();
  readonly groups = input.required<readonly EditableColorGroup[]>();
  /** Each choice at once. */
  readonly colorChange = output<EditedColor>();
  readonly lvCancel = output();
  readonly confirm = output();

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly palette = this.predefinedColors.colors;
  protected readonly gridSize = computed(() =>
    this.isDesktop() ? ColorSelectorGridSize.LARGE : ColorSelectorGridSize.MEDIUM,
  );
  protected readonly openColor = computed(() =>
    this.groups()
      .flatMap(({ colors }) => colors)
      .find(({ key }) => key === this.openKey()),
  );

  constructor() {
    void this.predefinedColors.load();
  }

  protected open(key: string | undefined): void {
    this.openKey.set(key);
  }

  protected choose(key: string, color: string): void {
    this.colorChange.emit({ key, value: color.toLowerCase() });
  }
}
