import { inject, Injectable } from '@angular/core';
import type { TextNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import {
  RichTextEditorDialog,
  type RichTextDialogResult,
} from '@/canvas/rich-text/editing/rich-text-editor-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from './rich-text-query';
import { TextBoxes } from './text-boxes';

/** Lets customers write the texts of pages. To be called from user actions. */
@Injectable({ providedIn: 'root' })
export class TextEditing {
  private readonly query = inject(ManualModeRichTextQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly portalService = inject(PortalService);
  private readonly runner = inject(UserActionRunner);
  private readonly textBoxes = inject(TextBoxes);

  /** Answers nothing where the customer gives up. A text that is on no page yet comes with its area. */
  async edit(
    node: TextNode,
    canBeRaisedPrint = false,
    area?: UserEditableAreaNode,
  ): Promise<RichTextDialogResult | undefined> {
    const rules = this.query.rules();
    const { width, height } = node.common.position;
    const growth = this.textBoxes.growthOf(node, area);
    const result = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(RichTextEditorDialog, {
        content: node.custom.content,
        box: { width, height, isCentered: isSpineTextNode(node), growth },
        range: this.query.rangeOf(node, canBeRaisedPrint),
        settings: rules.settings,
      }),
    );
    if (!result || result.content === node.custom.content) return result;
    const written = withContent(node, result.content);
    return { ...result, content: this.normalizerService.normalizedContent(written, rules) };
  }
}
