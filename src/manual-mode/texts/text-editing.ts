import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { NodeMap, TextNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import type { PageAndArea } from '@/canvas/document/page-nodes';
import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import {
  RichTextEditorDialog,
  type RichTextDialogResult,
} from '@/canvas/rich-text/editing/rich-text-editor-dialog';
import type { ProjectModel } from '@/model/project/stored-project';
import { UnfinishedWorkHolder } from '@/projects/current-project/unfinished-work';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureDataPersistor } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { StoredManualProject } from '../document/stored-manual-project';
import { colorsOf, READABLE_COLORS } from './readable-text';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from './rich-text-query';
import { TextBoxes } from './text-boxes';

/** What the customer has written, and the document with it. */
export interface WrittenText {
  readonly text: TextNode;
  readonly nodes: NodeMap;
}

interface TextToWrite {
  readonly node: TextNode;
  readonly canBeRaisedPrint: boolean;
  /** Where a text will stand that is on no page yet. */
  readonly page?: PageAndArea;
  /** Changes nothing yet: the autosave asks while the customer is still writing. */
  documentWith(content: string): Promise<WrittenText>;
  /** What else belongs to the same step of undo. */
  finish?(text: TextNode): void;
}

/** Lets customers write the texts of pages. To be called from user actions. */
@Injectable({ providedIn: 'root' })
export class TextEditing {
  private readonly query = inject(ManualModeQuery);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly portalService = inject(PortalService);
  private readonly runner = inject(UserActionRunner);
  private readonly textBoxes = inject(TextBoxes);
  private readonly storedProject = inject(StoredManualProject);
  private readonly unfinishedWork = inject(UnfinishedWorkHolder);
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly history = inject(ManualModeHistory);

  async edit(text: TextToWrite): Promise<void> {
    const contents = new BehaviorSubject(text.node.custom.content);
    const takeBack = this.unfinishedWork.handIn({
      changes$: contents,
      toStored: () => this.storedWith(text, contents.value),
    });
    try {
      const result = await this.ask(text, (content) => contents.next(content));
      if (result) await this.write(text, result);
    } finally {
      takeBack();
    }
  }

  private ask(
    { node, canBeRaisedPrint, page }: TextToWrite,
    written: (content: string) => void,
  ): Promise<RichTextDialogResult | undefined> {
    const { width, height } = node.common.position;
    const growth = this.textBoxes.growthOf(node, page);
    return this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(RichTextEditorDialog, {
        content: node.custom.content,
        box: { width, height, isCentered: isSpineTextNode(node), growth },
        range: this.textQuery.rangeOf(node, canBeRaisedPrint),
        settings: this.textQuery.rules().settings,
        written,
      }),
    );
  }

  private async write(edited: TextToWrite, result: RichTextDialogResult): Promise<void> {
    const { text, nodes } = await edited.documentWith(this.normalized(edited, result.content));
    const write = () => {
      this.persistor.setNodes(nodes);
      edited.finish?.(text);
      if (result.newDefaultSettings) this.keepLook(result.newDefaultSettings, edited.node);
    };
    // Nobody would see what undo does to settings alone.
    if (nodes === this.query.nodes()) write();
    else this.history.step(write);
  }

  /** White or black may only be what can be read on the page. Any other colour was chosen. */
  private keepLook(look: DefaultTextSettings, node: TextNode): void {
    const usual = this.textQuery.rules().settings.textColor.toLowerCase();
    const found = colorsOf(node).filter((color) => READABLE_COLORS.includes(color));
    const isColorNew = ![usual, ...found].includes(look.textColor.toLowerCase());
    this.featureDataPersistor.setTextLook(look, isColorNew);
  }

  private async storedWith(text: TextToWrite, content: string): Promise<ProjectModel | undefined> {
    if (content === text.node.custom.content) return undefined;
    const { nodes } = await text.documentWith(this.normalized(text, content));
    return this.storedProject.current({ ...this.query.persistedData(), nodes });
  }

  /** A text that nobody has changed stays the very same. */
  private normalized({ node }: TextToWrite, content: string): string {
    if (content === node.custom.content) return content;
    const written = withContent(node, content);
    return this.normalizerService.normalizedContent(written, this.textQuery.rules());
  }
}
