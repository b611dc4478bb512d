import { computed, inject, Injectable } from '@angular/core';
import type { TextNode } from '@/canvas/document/manual-mode-node';
import { isRaisedTextNode, isTextNode } from '@/canvas/document/node-kinds';
import {
  MAX_RICH_TEXT_FONT_SIZE,
  MIN_RICH_TEXT_FONT_SIZE,
} from '@/canvas/rich-text/default-text-settings';
import type { TextRange } from '@/canvas/rich-text/editing/rich-text-settings';
import { PX } from '@/core/geometry/units';
import { ManualModeQuery } from '../document/query';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeDefaultTextSettingsQuery } from './default-text-settings';
import {
  ManualModeRichTextNormalizerService,
  type TextRules,
} from './rich-text-normalizer-service';

export function withContent<Node extends TextNode>(node: Node, content: string): Node {
  return { ...node, custom: { ...node.custom, content } };
}

export interface FontSizeLimits {
  readonly minFontSize: PX;
  readonly maxFontSize: PX;
}

/** How the texts of the open project may look. */
@Injectable({ providedIn: 'root' })
export class ManualModeRichTextQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly settingsQuery = inject(ManualModeDefaultTextSettingsQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly selectionQuery = inject(ManualModeSelectionQuery);

  readonly rules = computed((): TextRules => ({
    product: this.query.selectedProduct(),
    fonts: this.query.availableFonts(),
    settings: this.settingsQuery.defaultTextSettingsWithFallback(),
  }));

  /** Absent also where other things are selected together with it. */
  readonly selectedText = computed(() => {
    const [node, ...others] = this.selectionQuery.selectedNodes();
    return node && others.length === 0 && isTextNode(node) ? node : undefined;
  });

  fontSizeLimits(isRaisedPrint: boolean): FontSizeLimits {
    const option = isRaisedPrint
      ? this.normalizerService.getRaisedPrintAddOnOptionRef(this.query.selectedProduct())
      : undefined;
    return {
      minFontSize: PX(option?.minFontSize ?? MIN_RICH_TEXT_FONT_SIZE),
      maxFontSize: PX(option?.maxFontSize ?? MAX_RICH_TEXT_FONT_SIZE),
    };
  }

  /** What a customer can choose for a text, or for a new one. */
  rangeOf(node: TextNode | undefined, canBeRaisedPrint: boolean): TextRange {
    const isRaisedPrint = !!node && isRaisedTextNode(node);
    return {
      ...this.fontSizeLimits(isRaisedPrint),
      isRaisedPrint,
      canBeRaisedPrint,
      fonts: this.query.availableFonts(),
      customColors: this.query.metadata().customColors,
    };
  }
}
