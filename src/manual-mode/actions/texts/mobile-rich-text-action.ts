import { inject, Injectable, signal } from '@angular/core';
import { isTextNode } from '@/canvas/document/node-kinds';
import { type LookChange, restyleWholeText } from '@/canvas/rich-text/editor/restyle';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { ManualModeRichTextNormalizerService } from '../../texts/rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from '../../texts/rich-text-query';
import { TextBoxes } from '../../texts/text-boxes';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';

export interface MobileRichTextArgs {
  readonly nodeId: string;
  readonly change: LookChange;
}

/** Gives a whole text another look, which new texts have from then on. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileRichTextAction')
export class MobileRichTextAction implements UserAction<MobileRichTextArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly textBoxes = inject(TextBoxes);
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = signal(true).asReadonly();

  /** Reads the text only now: several changes may have waited for their turn. */
  async __execute(
    event: ManualModeUserActionEvent,
    { nodeId, change }: MobileRichTextArgs,
  ): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.EDIT_RICH_TEXT, event);
    const node = this.query.nodes().get(nodeId);
    if (!node || !isTextNode(node)) return;
    const { content } = node.custom;
    const rules = this.textQuery.rules();
    const restyled = restyleWholeText(content, { change, ...rules });
    const changed = withContent(node, restyled.content);
    const normalized = this.normalizerService.normalizedContent(changed, rules);
    const written = await this.textBoxes.withContent(node, normalized);
    const { textColor = rules.settings.textColor } = change;
    const look = { ...restyled.look, textColor };
    const write = () => {
      this.persistor.updateNodes([written]);
      this.featureDataPersistor.setTextLook(look, change.textColor !== undefined);
    };
    // The buttons for the size are held down.
    if (change.fontSize === undefined) this.history.step(write);
    else this.history.repeatableStep(`font size of ${nodeId}`, write);
  }
}
