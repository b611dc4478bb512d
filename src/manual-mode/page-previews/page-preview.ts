import { afterRenderEffect, Component, computed, ElementRef, inject } from '@angular/core';
import { Injector, input, runInInjectionContext, untracked, viewChild } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isAnyCalendariumNode } from '@/canvas/document/node-kinds';
import {
  isPageEmpty,
  pageAndAreaOf,
  pageChildren,
  pageNodeById,
} from '@/canvas/document/page-nodes';
import { Scene, type SceneTool } from '@/canvas/scene/scene';
import { fitTool } from '@/canvas/tools/fit-tool';
import { foldTool } from '@/canvas/tools/fold-tool';
import { paperTool } from '@/canvas/tools/paper-tool';
import { IconPicture } from '@/ui/icons/common-icons';
import { ManualModeFeatureDataQuery } from '../document/features';
import { projectNodeComponents } from '../document/node-components';
import { ManualModeQuery } from '../document/query';

/** Clicks and drags are for the list in which the page stands. */
const deaf: SceneTool = ({ stage }) => {
  stage.listening(false);
  return undefined;
};

/** A page of the open project as large as its place, which follows all changes. */
@Component({
  selector: 'lv-manual-mode-project-navigation-page',
  imports: [IconPicture],
  template: `
    <div #container></div>
    @if (emptySides().length > 0) {
      <div class="empty" [style.inset]="roomForPhotos()">
        @for (side of emptySides(); track side) {
          <icon-picture />
        }
      </div>
    }
  `,
  styles: `
    :host,
    div {
      display: block;
      position: relative;
      width: 100%;
      height: 100%;
      pointer-events: none;
    }

    .empty {
      --icon-width: 22px;
      --icon-height: 22px;

      display: flex;
      position: absolute;
      width: auto;
      height: auto;
      align-items: center;
      justify-content: space-around;
      color: var(--color-line-strong);
    }
  `,
  host: { 'aria-hidden': 'true', inert: '' },
})
export class PagePreview {
  private readonly container = viewChild.required<ElementRef<HTMLDivElement>>('container');
  private readonly query = inject(ManualModeQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);

  readonly nodes = input.required<NodeMap>();
  readonly pageId = input.required<string>();
  /** What else is shown over the page. */
  readonly marks = input<readonly SceneTool[]>([]);
  /** Without the signs of what is still empty. */
  readonly asPrinted = input(false);
  /** While its list flies past, a page that has not been drawn yet stays blank. */
  readonly isPassing = input(false);

  /** Posters and cards have no pages that wait for something. */
  protected readonly emptySides = computed(() => {
    const shown = pageAndAreaOf(this.nodes(), this.pageId());
    const hasManyPages = this.query.isPhotobookProduct() || this.query.isCalendarProduct();
    const hasSigns = hasManyPages && !this.asPrinted();
    if (!shown || !hasSigns || !isPageEmpty(shown.page, this.nodes())) return [];
    const sides = (shown.userEditableArea.custom.designRegion.regionDistinctions ?? [])
      .map(({ position }) => position)
      .filter((position) => position !== 'Spine');
    const halves = sides.filter((position) => position !== 'Full');
    return halves.length > 0 ? halves : sides;
  });

  /** Beside or above the grid of a calendar, whichever is larger. */
  protected readonly roomForPhotos = computed(() => {
    const page = pageNodeById(this.nodes(), this.pageId());
    const grid = pageChildren(this.nodes(), this.pageId()).find(isAnyCalendariumNode);
    if (!page || !grid) return '0';
    const { centerX, centerY, width, height } = grid.common.position;
    const beside = (centerX - width / 2) / page.common.position.width;
    const above = (centerY - height / 2) / page.common.position.height;
    return beside > above ? `0 ${100 - beside * 100}% 0 0` : `0 0 ${100 - above * 100}% 0`;
  });

  constructor() {
    const injector = inject(Injector);
    const waiting = afterRenderEffect(() => {
      if (this.isPassing()) return;
      waiting.destroy();
      untracked(() => runInInjectionContext(injector, () => this.createScene()));
    });
  }

  private createScene(): Scene {
    const rotation = computed(() => this.featureDataQuery.rotatePageFeature().rotation);
    return new Scene({
      nodes: this.nodes,
      shownNode: this.pageId,
      components: projectNodeComponents({ showImagePlaceholders: !this.asPrinted() }),
      tools: [fitTool({ kind: 'page', rotation }), paperTool, foldTool, deaf, ...this.marks()],
      container: this.container().nativeElement,
    });
  }
}
