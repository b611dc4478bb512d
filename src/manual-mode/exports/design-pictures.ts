import { EnvironmentInjector, inject, Injectable, signal } from '@angular/core';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isBackgroundPhotoNode } from '@/canvas/document/node-kinds';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { manualModeNodeComponents } from '@/canvas/nodes/manual-mode-node-components';
import type { PageContents } from '@/canvas/nodes/page-contents';
import { photoPlaceComponent } from '@/canvas/nodes/photo-place-component';
import { spineTextComponent } from '@/canvas/nodes/text-components';
import {
  exportSizeFor,
  pictureBytes,
  type RenderedImage,
  renderStateToImage,
} from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { withNodes, withResources } from '../document/node-changes';
import { PageDesignKind } from '../page-layouts/page-design';
import { designedNodes, MONTH_OF_DESIGNS } from './page-to-layout';

interface DrawingOptions {
  /** On the places for photos. */
  readonly showsIcon?: boolean;
  /** In px. */
  readonly width?: number;
  readonly mimeType?: string;
}

/** Customers can look at their own designs closely. */
const CUSTOM_DESIGN_WIDTH = 2160;

const contents: PageContents = {
  photo: () => undefined,
  monthOf: () => MONTH_OF_DESIGNS,
  markedDays: () => ({ holidays: [], personalDays: [] }),
};

/** Shows customers who choose a design what it does with their page. */
@Injectable({ providedIn: 'root' })
export class DesignPictures {
  private readonly injector = inject(EnvironmentInjector);

  /** Only what the layout places. */
  async drawLayout(nodes: NodeMap, pageId: string): Promise<Uint8Array<ArrayBuffer>> {
    const layout = designedNodes(nodes, pageId, PageDesignKind.Layout);
    return pictureBytes(await this.draw(withOnly(layout, nodes, pageId), pageId));
  }

  /** The whole page, with places for photos. */
  async drawTemplate(nodes: NodeMap, pageId: string): Promise<Uint8Array<ArrayBuffer>> {
    return pictureBytes(await this.draw(nodes, pageId, { showsIcon: true }));
  }

  /** A photo behind the page is another one each time, so there is nothing to see of it. */
  drawCustomDesign(nodes: NodeMap, pageId: string): Promise<RenderedImage> {
    const design = designedNodes(nodes, pageId, PageDesignKind.CustomDesign);
    const seen = design.filter((node) => !isBackgroundPhotoNode(node));
    const options = { width: CUSTOM_DESIGN_WIDTH, mimeType: 'image/webp' };
    return this.draw(withOnly(seen, nodes, pageId), pageId, options);
  }

  private draw(
    nodes: NodeMap,
    pageId: string,
    { showsIcon = false, width, mimeType = 'image/png' }: DrawingOptions = {},
  ): Promise<RenderedImage> {
    const components = manualModeNodeComponents({
      contents,
      showPlaceholderDate: true,
      showTextPlaceholders: true,
    });
    return renderStateToImage(
      this.injector,
      {
        nodes: signal(nodes),
        shownNode: signal(pageId),
        components: {
          ...components,
          'photo-resource': photoPlaceComponent({ showsIcon }),
          // Each book has its own, so there is nothing to see of an empty one.
          'spine-text': spineTextComponent({}),
        },
        tools: [fitTool({ kind: 'page' })],
      },
      { size: exportSizeFor(nodes.get(pageId), width), mimeType },
    );
  }
}

function withOnly(shown: readonly ManualModeNode[], nodes: NodeMap, pageId: string): NodeMap {
  const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
  const ids = shown.map(({ id }) => id);
  return area ? withNodes(nodes, [withResources(area, ids)]) : nodes;
}
