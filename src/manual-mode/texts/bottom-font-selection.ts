import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { RichTextSettings } from '@/canvas/rich-text/editing/rich-text-settings';
import type { LookChange } from '@/canvas/rich-text/editor/restyle';
import { restyleWholeText } from '@/canvas/rich-text/editor/restyle';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { MobileRichTextAction } from '../actions/texts/mobile-rich-text-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModeRichTextQuery } from './rich-text-query';

/** Changes how the selected text looks, without opening it. */
@Component({
  selector: 'lv-manual-mode-bottom-font-selection',
  imports: [RichTextSettings, TranslatePipe],
  template: `
    <lv-rich-text-settings
      [class.waiting]="!text()"
      [touch]="true"
      [textId]="text()?.id"
      [look]="look()"
      [range]="range()"
      [disabled]="!text()"
      (lookChange)="restyle($event)"
    />
    @if (!text()) {
      <p>
        {{ (pageHasText() ? 'MANUAL_MODE.TEXT.CHOOSE_TEXT' : 'MANUAL_MODE.TEXT.NONE') | translate }}
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    lv-rich-text-settings {
      padding-left: var(--space-3);
    }

    lv-rich-text-settings,
    p {
      grid-area: 1 / 1;
      min-width: 0;
    }

    /* Keeps its place, so that the page does not jump when a text is selected. */
    .waiting {
      visibility: hidden;
    }

    p {
      place-self: center;
      padding: 0 var(--space-4);
      color: var(--color-ink-soft);
      text-align: center;
    }
  `,
})
export class BottomFontSelection {
  private readonly documentQuery = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly query = inject(ManualModeRichTextQuery);
  private readonly runner = inject(UserActionRunner);
  private readonly action = inject(MobileRichTextAction);

  protected readonly source = AnalyticsEventSource.RICH_EDITOR;
  protected readonly text = this.query.selectedText;
  protected readonly pageHasText = computed(() =>
    pageChildren(this.documentQuery.nodes(), this.pageQuery.selectedPageId()).some(isTextNode),
  );
  protected readonly range = computed(() => this.query.rangeOf(this.text(), false));
  protected readonly look = computed(() => {
    const rules = this.query.rules();
    const content = this.text()?.custom.content;
    if (content === undefined) return rules.settings;
    return restyleWholeText(content, { change: {}, ...rules }).look;
  });

  protected restyle(change: LookChange): void {
    const nodeId = this.text()?.id;
    if (nodeId === undefined) return;
    void this.runner.run(this.action, { source: this.source }, { nodeId, change });
  }
}
