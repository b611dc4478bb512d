import { computed, inject, Injectable } from '@angular/core';
import type { TextNode } from '@/canvas/document/manual-mode-node';
import { isCoverPage, pageOfNode } from '@/canvas/document/page-nodes';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { withNodes } from '../../document/node-changes';
import { ManualModeQuery } from '../../document/query';
import { spineFollowing, titleFollowing } from '../../pages/spine-title';
import { ReadableText } from '../../texts/readable-text';
import { ManualModeRichTextQuery, withContent } from '../../texts/rich-text-query';
import { TextBoxes } from '../../texts/text-boxes';
import { TextEditing, type WrittenText } from '../../texts/text-editing';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';
import { RaisedPrintAction } from './raised-print-action';

/** Lets the customer write in the selected text. */
@Injectable({ providedIn: 'root' })
@NamedLogger('EditRichTextAction')
export class EditRichTextAction implements UserAction {
  private readonly manualModeQuery = inject(ManualModeQuery);
  private readonly query = inject(ManualModeRichTextQuery);
  private readonly textEditing = inject(TextEditing);
  private readonly textBoxes = inject(TextBoxes);
  private readonly readableText = inject(ReadableText);
  private readonly raisedPrintAction = inject(RaisedPrintAction);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = computed(() => this.query.selectedText() !== undefined);

  async __execute(event: ManualModeUserActionEvent): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.EDIT_RICH_TEXT, event);
    const node = this.query.selectedText();
    if (node) await this.edit(node);
  }

  async edit(node: TextNode): Promise<void> {
    await this.textEditing.edit({
      node,
      canBeRaisedPrint: this.raisedPrintAction.canExecute(),
      documentWith: async (content) =>
        this.documentWith(node, await this.inReadableColor(node, content)),
      finish: (text) => this.renameWaitingTitle(node, text),
    });
  }

  private renameWaitingTitle({ id, custom }: TextNode, text: TextNode): void {
    const page = pageOfNode(this.manualModeQuery.nodes(), id);
    if (!page || !isCoverPage(page)) return;
    this.featureDataPersistor.changeSpineTitle((title) =>
      titleFollowing(title, custom.content, text.custom.content),
    );
  }

  /** Texts that wait in a layout have the same colour on light and dark pages. */
  private async inReadableColor(node: TextNode, content: string): Promise<string> {
    const before = node.custom.content;
    const page = pageOfNode(this.manualModeQuery.nodes(), node.id);
    if (!page || content === before || !isRichTextEmpty(before)) return content;
    const text = await this.readableText.written(withContent(node, content), node, page.id);
    return text.custom.content;
  }

  /** Changes nothing yet. A text that stays as it is leaves all others, too. */
  async documentWith(node: TextNode, content: string): Promise<WrittenText> {
    if (content === node.custom.content) return { text: node, nodes: this.manualModeQuery.nodes() };
    const text = await this.textBoxes.withContent(node, content);
    const nodes = this.manualModeQuery.nodes();
    return { text, nodes: withNodes(nodes, [text, ...spineFollowing(nodes, node, content)]) };
  }
}
