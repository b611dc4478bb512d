import { computed, inject, Injectable, signal } from '@angular/core';
import type { RichTextNode } from '@/canvas/document/manual-mode-node';
import { isRaisedTextNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { canPlaceRaisedPrintText, pageOfNode } from '@/canvas/document/page-nodes';
import { RaisedPrintAutoCorrectionDialog } from '@/canvas/rich-text/editing/raised-print-auto-correction-dialog';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { remembersFor } from '@/core/state/memories';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import {
  fontFamiliesOfNode,
  ManualModeRichTextNormalizerService,
} from '../../texts/rich-text-normalizer-service';
import { ManualModeRichTextQuery } from '../../texts/rich-text-query';
import { TextBoxes } from '../../texts/text-boxes';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';
import { UserActionRunner } from '../user-action-runner';

const RAISED = AddOnType.RaisedPrintAddOn;

/** Prints a text raised, or flat again. The project has the add-on while any text needs it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RaisedPrintAction')
export class RaisedPrintAction implements UserAction<boolean> {
  private readonly query = inject(ManualModeQuery);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly textBoxes = inject(TextBoxes);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly persistor = inject(ManualModePersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly runner = inject(UserActionRunner);
  private readonly portalService = inject(PortalService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly raisedFonts = inject(FontMetadataQuery).raisedPrintFonts(
    this.query.enabledFeatures,
  );

  /** Whoever has just written a text doesn't know of it yet. Screens that tell take it back. */
  readonly isNews = signal(false);

  /** Absent where the product cannot be printed so. */
  readonly addOnOption = computed(() =>
    this.addOnOptionsQuery.raisedPrintOptionFor(
      this.query.selectedProduct(),
      this.query.metadata().selectedAddOns,
    ),
  );
  private readonly selectedText = computed(() => {
    const node = this.textQuery.selectedText();
    return node && isRichTextNode(node) ? node : undefined;
  });

  /** Whatever is raised can be made flat again. */
  readonly canExecute = computed(() => {
    const text = this.selectedText();
    if (!text || !this.addOnOption()) return false;
    return isRaisedTextNode(text) || (this.hasRaisedFonts(text) && this.liesWhereRaisedFits(text));
  });

  constructor() {
    remembersFor('open-page-based', () => this.isNews.set(false));
  }

  async __execute(event: ManualModeUserActionEvent, enable: boolean): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.RAISED_PRINT, event);
    const text = this.selectedText();
    const option = this.addOnOption();
    if (!text || !option || !this.canExecute()) return;
    const switched = withRaisedPrint(text, enable);
    const corrected = this.normalizerService.normalizedRichTextNode(
      switched,
      this.textQuery.rules(),
    );
    if (enable && corrected !== switched && !(await this.mayCorrect())) return;
    const whole = await this.textBoxes.withContent(switched, corrected.custom.content);
    const addOn = { addOnOptionProductKey: option.productKey };
    this.history.step(() => {
      this.persistor.updateNodes([whole]);
      if (this.isAnyTextRaised()) this.persistor.addAddOn(addOn);
      else this.persistor.removeAddOn(addOn);
    });
  }

  private async mayCorrect(): Promise<boolean> {
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(RaisedPrintAutoCorrectionDialog),
    );
    return answer === DialogResult.Confirm;
  }

  private isAnyTextRaised(): boolean {
    const nodes = [...this.query.getValue().persisted.nodes.values()];
    return nodes.some(isRaisedTextNode);
  }

  hasRaisedFonts(text: RichTextNode): boolean {
    const raised = new Set(this.raisedFonts().map(({ id }) => id));
    return [...fontFamiliesOfNode(text)].every((family) => raised.has(family));
  }

  private liesWhereRaisedFits(text: RichTextNode): boolean {
    const page = pageOfNode(this.query.nodes(), text.id);
    return !!page && canPlaceRaisedPrintText(this.query.nodes(), page.id);
  }
}

export function withRaisedPrint(text: RichTextNode, isRaised: boolean): RichTextNode {
  const others = text.custom.addons.filter((type) => type !== RAISED);
  return { ...text, custom: { ...text.custom, addons: isRaised ? [...others, RAISED] : others } };
}
