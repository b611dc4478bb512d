import { afterNextRender, Component, computed, DestroyRef } from '@angular/core';
import { ElementRef, inject, input, type OnDestroy, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { afterClick } from '@/core/dom/after-click';
import { HEX_COLOR } from '@/core/util/texts';
import { ScrollsSideways } from '../../scroll/scrolls-sideways';
import { InputTextComponent } from '../text-fields/input-text';

export interface ColorChange {
  readonly color: string;
  /** The customer has typed the colour, and is done with it. It was told before, and is only kept. */
  readonly newCustomColor: boolean;
}

export enum ColorSelectorGridSize {
  SMALL = 'small',
  MEDIUM = 'medium',
  LARGE = 'large',
  MOBILE_BOTTOM = 'mobile-bottom',
}

const SCROLL_DELAY = 100;

const cellsOf = (kind: 'transparent' | 'custom' | 'predefined', colors: readonly string[]) =>
  colors.map((color) => ({ kind, color }));

@Component({
  selector: 'lv-color-selector',
  imports: [InputTextComponent, ScrollsSideways, TranslatePipe],
  templateUrl: './color-selector.html',
  styleUrl: './color-selector.css',
})
export class ColorSelector implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly selectedColor = input<string>();
  readonly gridSize = input(ColorSelectorGridSize.LARGE);
  readonly hideCustomColorInput = input(false);
  readonly hideCustomColorInfoText = input(false);
  readonly predefinedColors = input<readonly string[]>([]);
  readonly customColors = input<readonly string[]>([]);
  readonly horizontalGrid = input(false);
  readonly rowCount = input(2);
  readonly scrollToSelected = input(false);
  readonly showTransparentColor = input(false);
  readonly selectedColorChange = output<ColorChange>();

  protected readonly transparentColorHexCode = '#00000000';
  protected readonly showCustomColorWarning = signal(false);
  protected readonly colorInputInvalid = signal(false);
  protected readonly cells = computed(() => [
    ...(this.showTransparentColor() ? cellsOf('transparent', [this.transparentColorHexCode]) : []),
    ...cellsOf('custom', this.customColors()),
    ...cellsOf('predefined', this.predefinedColors()),
  ]);

  /** Shown already. On the way to a colour there are others, which nobody wants to keep. */
  private typedColor: string | undefined;
  private colorToKeep: string | undefined;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!this.scrollToSelected()) return;
      const timer = setTimeout(() => this.showSelected(), SCROLL_DELAY);
      destroyRef.onDestroy(() => clearTimeout(timer));
    });
  }

  ngOnDestroy(): void {
    this.colorToKeep = this.typedColor ?? this.colorToKeep;
    this.keepColor();
  }

  protected setSelectedColor(color: string, isTyped: boolean): void {
    if (isTyped) this.showCustomColorWarning.set(true);
    this.colorInputInvalid.set(isTyped && !HEX_COLOR.test(color));
    this.typedColor = isTyped && !this.colorInputInvalid() ? color : undefined;
    if (!this.colorInputInvalid()) this.selectedColorChange.emit({ color, newCustomColor: false });
  }

  protected endTyping(): void {
    if (!this.typedColor) return;
    this.colorToKeep = this.typedColor;
    this.typedColor = undefined;
    // A kept colour moves the others, one of which may just be pressed.
    afterClick(() => this.keepColor());
  }

  private keepColor(): void {
    const color = this.colorToKeep;
    this.colorToKeep = undefined;
    if (color) this.selectedColorChange.emit({ color, newCustomColor: true });
  }

  private showSelected(): void {
    const cell = this.host.querySelector('[aria-pressed=true]');
    cell?.scrollIntoView({ behavior: 'smooth', block: 'end', inline: 'nearest' });
  }
}
