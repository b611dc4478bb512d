import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { ManualModeNode, NodeMap, PageNode } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf, sideOfPoint } from '@/canvas/document/page-nodes';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface NodeWithPage {
  readonly node: ManualModeNode;
  readonly page: PageNode;
}

export interface UnsupportedFontStylesInput {
  readonly nodes: NodeMap;
  /** The texts that will look different. */
  readonly nodesWithPage: readonly NodeWithPage[];
}

/** Asks whether texts may lose styles that can't be printed any more. */
@Component({
  selector: 'lv-manual-mode-unsupported-font-styles-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.TITLE' | translate"
      [confirmLabel]="'COMMON.CONTINUE' | translate"
      [cancelLabel]="'USER_SUPPORT.CANCEL' | translate"
      (confirmed)="close(DialogResult.Confirm)"
      (cancelled)="onDeviceBack()"
    >
      <p>{{ 'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.INFO' | translate }}</p>
      @if (pageNames(); as names) {
        <p>
          {{ 'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.INFO_PAGES' | translate }}
          <strong>{{ names }}</strong>
        </p>
      }
    </lv-modal>
  `,
})
export class UnsupportedFontStylesDialog extends PortalOverlay<
  UnsupportedFontStylesInput,
  DialogResult
> {
  private readonly translate = inject(TranslateService);

  protected readonly DialogResult = DialogResult;
  protected readonly pageNames = computed(() => {
    const { nodes, nodesWithPage } = this.overlayInputData;
    const names = new Set(nodesWithPage.map((each) => this.pageName(nodes, each)));
    names.delete('');
    return [...names].join(', ');
  });

  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }

  /** On a spread, that of the side on which the text lies. */
  private pageName(nodes: NodeMap, { node, page }: NodeWithPage): string {
    const labels = page.custom.fallbackPageLabels;
    const label = (side: 'left' | 'center' | 'right') => {
      const key = labels[side];
      if (!key) return undefined;
      const page_num = labels[`${side}InnerPageNumber`];
      return String(this.translate.instant(`PAGE_LABELS.${key}`, { page_num }));
    };
    const area = pageAndAreaOf(nodes, page.id)?.userEditableArea;
    const { centerX: x, centerY: y } = node.common.position;
    const side = area ? SIDES[sideOfPoint(area, { x, y })] : 'center';
    return label(side) ?? label('center') ?? label('left') ?? label('right') ?? '';
  }
}

const SIDES = { Left: 'left', Right: 'right', Full: 'center' } as const;
