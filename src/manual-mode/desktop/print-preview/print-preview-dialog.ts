import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type CanvasConfig, ManualModeCanvasComponent } from '@/canvas/scene/manual-mode-canvas';
import { fitTool } from '@/canvas/tools/fit-tool';
import { foldTool } from '@/canvas/tools/fold-tool';
import { paperTool } from '@/canvas/tools/paper-tool';
import { type PageZoom, zoomTool } from '@/canvas/tools/zoom-tool';
import { throttleToAnimationFrame } from '@/core/async/animation-frame';
import { MAX_ZOOM_LEVEL } from '@/core/limits';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { Switch } from '@/ui/controls/choices/switch';
import { ZoomSlider } from '@/ui/controls/numbers/zoom-slider';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { NavbarAction } from '@/ui/navigation/navbar-actions';
import { NavbarActionType } from '@/ui/navigation/navbar-modes';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { ManualModeFeatureDataQuery } from '../../document/features';
import { projectNodeComponents } from '../../document/node-components';
import { PageLabelGeneratorService } from '../../document/page-label-generator-service';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { naming } from '../../page-editor/page-naming';
import { PageControl } from '../page-control';
import { PageStrip } from '../page-strip/page-strip';

export interface PrintPreviewResult {
  /** The page that was shown last. */
  readonly selectedPageId: string;
  readonly openShoppingCart: boolean;
}

const WHOLE_PAGE: PageZoom = { level: 1, source: 'external' };
const MARGIN = 32;

/** Shows the pages as they will be printed. The editor behind it keeps its page and selection. */
@Component({
  selector: 'lv-print-preview',
  imports: [
    ManualModeCanvasComponent,
    NavbarAction,
    PageControl,
    PageStrip,
    ShoppingCartButton,
    Switch,
    TranslatePipe,
    ZoomSlider,
  ],
  templateUrl: './print-preview-dialog.html',
  styleUrl: './print-preview-dialog.css',
  hostDirectives: [TakesLostFocus],
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    '[attr.aria-label]': 'title()',
    '(window:keydown.arrowleft)': 'turnByKey($event, -1)',
    '(window:keydown.arrowright)': 'turnByKey($event, 1)',
  },
})
export class PrintPreviewDialogComponent extends PortalOverlay<void, PrintPreviewResult> {
  private readonly query = inject(ManualModeQuery);
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly pages = this.pageQuery.pages;

  protected readonly back = NavbarActionType.BACK;
  protected readonly maxZoom = MAX_ZOOM_LEVEL;
  protected readonly nodes = this.query.nodes;
  protected readonly selectedPageId = signal(this.pageQuery.selectedPageId());
  protected readonly zoom = signal(WHOLE_PAGE);
  protected readonly showsPages = signal(false);
  protected readonly hasMultiplePages = this.pageQuery.hasMultiplePages;
  protected readonly pageIndex = computed(() =>
    Math.max(0, this.pages().indexOf(this.selectedPageId())),
  );
  protected readonly lastIndex = computed(() => this.pages().length - 1);
  protected readonly title = computed(() => {
    const [product, metadata] = [this.query.selectedProduct(), this.query.metadata()];
    const page = this.pageQuery.pageNodes()[this.pageIndex()];
    return page && this.labelGenerator.getPrintPreviewTitle(product, metadata, page.custom);
  });

  protected readonly canvasConfig: CanvasConfig = {
    components: projectNodeComponents(),
    tools: (surface) => [
      fitTool({
        kind: 'page',
        margin: MARGIN,
        rotation: computed(() => this.featureDataQuery.rotatePageFeature().rotation),
      }),
      paperTool,
      foldTool,
      naming(this.selectedPageId),
      zoomTool({
        surface,
        zoom: this.zoom,
        isPinchAllowed: signal(false),
        onZoom: (zoom) => this.zoom.set(zoom),
        onScroll: () => undefined,
      }),
    ],
  };

  protected readonly setZoom = throttleToAnimationFrame<[number]>((level) =>
    this.zoom.set({ level, source: 'external' }),
  );

  override onDeviceBack(): void {
    this.closeWith(false);
  }

  protected goToPage(index: number): void {
    const pageId = this.pages()[index];
    if (pageId === undefined) return;
    this.selectedPageId.set(pageId);
    this.zoom.set(WHOLE_PAGE);
  }

  protected turnByKey(event: Event, step: -1 | 1): void {
    // The slider for the zoom has them for itself.
    if (event.target instanceof HTMLInputElement && event.target.type === 'range') return;
    event.preventDefault();
    this.goToPage(this.pageIndex() + step);
  }

  protected closeWith(openShoppingCart: boolean): void {
    this.close({ selectedPageId: this.selectedPageId(), openShoppingCart });
  }
}
