import { computed, inject, Injectable } from '@angular/core';
import type { NodeMap, TextNode } from '@/canvas/document/manual-mode-node';
import { pageOfNode } from '@/canvas/document/page-nodes';
import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import type { RichTextDialogResult } from '@/canvas/rich-text/editing/rich-text-editor-dialog';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { withNodes } from '../../document/node-changes';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { ReadableText } from '../../texts/readable-text';
import { ManualModeRichTextQuery, withContent } from '../../texts/rich-text-query';
import { TextBoxes } from '../../texts/text-boxes';
import { TextEditing } from '../../texts/text-editing';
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
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = computed(() => this.query.selectedText() !== undefined);

  async __execute(event: ManualModeUserActionEvent): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.EDIT_RICH_TEXT, event);
    const node = this.query.selectedText();
    if (node) await this.edit(node);
  }

  async edit(node: TextNode): Promise<void> {
    const inReadableColor = this.readableColorFor(node);
    await this.textEditing.edit({
      node,
      canBeRaisedPrint: this.raisedPrintAction.canExecute(),
      nodesWith: async (content) => this.nodesWith(node, await inReadableColor(content)),
      finish: async (result) =>
        this.write(node, { ...result, content: await inReadableColor(result.content) }),
    });
  }

  /** Texts that wait in a layout have the same colour on light and dark pages. */
  private readableColorFor(node: TextNode): (content: string) => Promise<string> {
    const before = node.custom.content;
    const page = pageOfNode(this.manualModeQuery.nodes(), node.id);
    if (!page || !isRichTextEmpty(before)) return (content) => Promise.resolve(content);
    const inReadableColor = this.readableText.onPage(page, node);
    return async (content) =>
      content === before
        ? content
        : (await inReadableColor(withContent(node, content))).custom.content;
  }

  /** The document with other content in a text. Nothing is written. */
  async nodesWith(node: TextNode, content: string): Promise<NodeMap> {
    const written = await this.textBoxes.withContent(node, content);
    return withNodes(this.manualModeQuery.nodes(), [written]);
  }

  async write(
    node: TextNode,
    { content, newDefaultSettings }: RichTextDialogResult,
  ): Promise<void> {
    if (content === node.custom.content) return this.saveSettings(newDefaultSettings);
    const written = await this.textBoxes.withContent(node, content);
    this.history.step(() => {
      this.persistor.updateNodes([written]);
      this.saveSettings(newDefaultSettings);
    });
  }

  /** Who wants another font or size for new texts has not chosen their colour yet. */
  saveSettings(look: DefaultTextSettings | undefined): void {
    if (!look) return;
    const { textColor } = this.query.rules().settings;
    this.featureDataPersistor.setTextLook(look, look.textColor !== textColor);
  }
}
