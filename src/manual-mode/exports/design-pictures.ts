import { EnvironmentInjector, inject, Injectable, signal } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { manualModeNodeComponents } from '@/canvas/nodes/manual-mode-node-components';
import type { PageContents } from '@/canvas/nodes/page-contents';
import { photoPlaceComponent } from '@/canvas/nodes/photo-place-component';
import { spineTextComponent } from '@/canvas/nodes/text-components';
import { exportSizeFor, pictureBytes, renderStateToImage } from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { withNodes, withResources } from '../model/node-changes';
import { PageLayoutKind } from '../page-layouts/page-layout';
import { designedNodes, MONTH_OF_DESIGNS } from './page-to-layout';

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
  drawLayout(nodes: NodeMap, pageId: string): Promise<Uint8Array<ArrayBuffer>> {
    return this.draw(withLayoutOnly(nodes, pageId), pageId, false);
  }

  /** The whole page, with places for photos. */
  drawTemplate(nodes: NodeMap, pageId: string): Promise<Uint8Array<ArrayBuffer>> {
    return this.draw(nodes, pageId, true);
  }

  private async draw(nodes: NodeMap, pageId: string, showsIcon: boolean) {
    const components = manualModeNodeComponents({
      contents,
      showPlaceholderDate: true,
      showTextPlaceholders: true,
    });
    const picture = await renderStateToImage(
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
      { size: exportSizeFor(nodes.get(pageId)), mimeType: 'image/png' },
    );
    return pictureBytes(picture);
  }
}

function withLayoutOnly(nodes: NodeMap, pageId: string): NodeMap {
  const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
  const placed = designedNodes(nodes, pageId, PageLayoutKind.Layout).map(({ id }) => id);
  return area ? withNodes(nodes, [withResources(area, placed)]) : nodes;
}
