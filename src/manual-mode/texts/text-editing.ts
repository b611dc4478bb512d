import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { NodeMap, TextNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import {
  RichTextEditorDialog,
  type RichTextDialogResult,
} from '@/canvas/rich-text/editing/rich-text-editor-dialog';
import type { ProjectModel } from '@/model/project/stored-project';
import { UnfinishedWorkHolder } from '@/projects/current-project/unfinished-work';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeQuery } from '../document/query';
import { StoredManualProject } from '../document/stored-manual-project';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from './rich-text-query';
import { TextBoxes } from './text-boxes';

interface TextToWrite {
  readonly node: TextNode;
  readonly canBeRaisedPrint: boolean;
  /** Of a text that is on no page yet. */
  readonly area?: UserEditableAreaNode;
  /** The document once the customer has finished. Nothing is written. */
  nodesWith(content: string): Promise<NodeMap>;
  /** Not called where the customer gives up. */
  finish(result: RichTextDialogResult): Promise<void>;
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

  async edit(text: TextToWrite): Promise<void> {
    const written = new BehaviorSubject(text.node.custom.content);
    const takeBack = this.unfinishedWork.handIn({
      changes$: written,
      toStored: () => this.storedWith(text, written.value),
    });
    try {
      const result = await this.ask(text, (content) => written.next(content));
      if (result) await text.finish({ ...result, content: this.normalized(text, result.content) });
    } finally {
      takeBack();
    }
  }

  private ask(
    { node, canBeRaisedPrint, area }: TextToWrite,
    written: (content: string) => void,
  ): Promise<RichTextDialogResult | undefined> {
    const { width, height } = node.common.position;
    const growth = this.textBoxes.growthOf(node, area);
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

  private async storedWith(text: TextToWrite, content: string): Promise<ProjectModel | undefined> {
    if (content === text.node.custom.content) return undefined;
    const nodes = await text.nodesWith(this.normalized(text, content));
    return this.storedProject.current({ ...this.query.persistedData(), nodes });
  }

  /** A text that nobody has changed stays the very same. */
  private normalized({ node }: TextToWrite, content: string): string {
    if (content === node.custom.content) return content;
    const written = withContent(node, content);
    return this.normalizerService.normalizedContent(written, this.textQuery.rules());
  }
}
