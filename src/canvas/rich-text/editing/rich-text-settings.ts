import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PX } from '@/core/geometry/units';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { ColorSelector, ColorSelectorGridSize } from '@/ui/controls/colors/color-selector';
import { InputColorWithPopup } from '@/ui/controls/colors/input-color-with-popup';
import { InputNumberV2 } from '@/ui/controls/numbers/input-number-v2';
import type { OutOfBounds } from '@/ui/controls/numbers/number-input';
import { IconColorWheel } from '@/ui/icons/design-icons';
import {
  IconParagraphCenter,
  IconParagraphLeft,
  IconParagraphRight,
} from '@/ui/icons/editor-icons';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import { ToastService } from '@/ui/toast/toast-service';
import type { DefaultTextSettings } from '../default-text-settings';
import type { LookChange } from '../editor/restyle';
import type { FontChoice } from './font-choices';
import { FontSelect } from './font-select';
import { FontStrip } from './font-strip';

/** Which looks a text may have. */
export interface TextRange {
  readonly fonts: readonly FontMetadata[];
  readonly minFontSize: number;
  readonly maxFontSize: number;
  readonly isRaisedPrint: boolean;
  /** Marks the fonts that can be printed raised. */
  readonly canBeRaisedPrint: boolean;
  readonly customColors: readonly string[];
}

/** Shows how a text looks, and asks its owner to change that. */
@Component({
  selector: 'lv-rich-text-settings',
  imports: [
    ColorSelector,
    FontSelect,
    FontStrip,
    IconColorWheel,
    IconParagraphCenter,
    IconParagraphLeft,
    IconParagraphRight,
    InputColorWithPopup,
    InputNumberV2,
    ScrollsSideways,
    TranslatePipe,
  ],
  templateUrl: './rich-text-settings.html',
  styleUrl: './rich-text-settings.css',
})
export class RichTextSettings {
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);
  private readonly predefinedColors = inject(PredefinedColors);

  readonly look = input.required<DefaultTextSettings>();
  readonly range = input.required<TextRange>();
  /** Whose look it is, where one text may follow another. */
  readonly textId = input<string>();
  readonly disabled = input(false);
  /** For fingers: fonts and colours lie below the other controls instead of opening above them. */
  readonly touch = input(false);
  readonly lookChange = output<LookChange>();
  /** The customer will want to go on writing. */
  readonly finished = output();

  protected readonly gridSize = ColorSelectorGridSize.MOBILE_BOTTOM;
  protected readonly colors = this.predefinedColors.colors;
  protected readonly alignments = ['left', 'center', 'right'] as const;
  protected readonly areColorsShown = linkedSignal({
    source: this.textId,
    computation: () => false,
  });

  protected readonly fontSize = linkedSignal<number>(() => this.look().fontSize);
  protected readonly fontChoices = computed(() => {
    const { fonts, isRaisedPrint, canBeRaisedPrint } = this.range();
    return fonts.map((font): FontChoice => ({
      font,
      isDisabled: isRaisedPrint && !font.raisedPrintEnabled,
      isMarkedRaised: canBeRaisedPrint && font.raisedPrintEnabled,
    }));
  });

  protected readonly letterStyles = computed(() => {
    const { fontFamily } = this.look();
    const font = this.range().fonts.find(({ id }) => id === fontFamily);
    return [
      { style: 'bold', name: 'BOLD', isAvailable: !!font?.boldEnabled },
      { style: 'italic', name: 'ITALIC', isAvailable: !!font?.italicEnabled },
      { style: 'underline', name: 'UNDERLINE', isAvailable: true },
    ] as const;
  });

  constructor() {
    void this.predefinedColors.load();
  }

  protected toggle(style: 'bold' | 'italic' | 'underline'): void {
    this.lookChange.emit({ [style]: !this.look()[style] });
  }

  /** Leaving the field must not give letters of different sizes the one that it shows. */
  protected changeFontSize(size: number): void {
    if (size === this.fontSize()) return;
    this.fontSize.set(size);
    this.lookChange.emit({ fontSize: PX(size) });
  }

  /** The key would otherwise arrive in the text and take the place of what is selected there. */
  protected leaveWithEnter(event: Event): void {
    event.preventDefault();
    this.finished.emit();
  }

  /** Fractions are reported, too, but the rounded size shows what became of them. */
  protected tellBounds(bounds: OutOfBounds): void {
    if (bounds.value >= bounds.min && bounds.value <= bounds.max) return;
    const key = 'MANUAL_MODE.TEXT.FONT_SIZE_OUT_OF_BOUNDS';
    this.toastService.displayMessage(String(this.translateService.instant(key, bounds)));
  }

  /** Buttons leave the focus where it is, or the keyboard of a phone would close. */
  protected keepFocus(event: Event): void {
    const isField =
      event.target instanceof Element && event.target.closest('input, lv-font-select');
    if (!isField) event.preventDefault();
  }
}
