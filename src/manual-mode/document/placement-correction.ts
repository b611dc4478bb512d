import { inject, Injectable } from '@angular/core';
import { maxBy } from 'es-toolkit';
import type { ManualModeNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode, isUserEditableAreaNode } from '@/canvas/document/node-kinds';
import {
  correctPlacement,
  type PlacementAreas,
  placementAreasByNode,
} from '@/canvas/document/node-placement';
import { clampNodeSize } from '@/canvas/document/node-size';
import { refitPhotoImageTransform } from '@/canvas/document/photo-fit';
import { PPI } from '@/core/geometry/units';
import { arraysEqual } from '@/core/util/arrays';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { renderResolution } from '@/products/catalogue/product-attributes';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  movedBy,
  type NodeRecords,
  withEqualNodesKept,
  withNodes,
  withoutNodes,
} from './node-changes';
import { ProjectPhotosStore } from './project-photos';

/** All that decides where a node may lie and how its photo fills it. */
interface Surroundings {
  readonly areas: PlacementAreas;
  readonly photo: StoredPhoto | undefined;
  readonly ppi: PPI;
}

const USUAL_RESOLUTION = PPI(300);

/**
 * Keeps what is placed within reach, in a size that can be printed, and every frame full. A node
 * is looked at once for as long as its surroundings stay the same, so that undo brings it back
 * exactly as it was.
 */
@Injectable({ providedIn: 'root' })
export class PlacementCorrection {
  private readonly galleryStore = inject(ProjectPhotosStore);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly checked = new WeakMap<ManualModeNode, Surroundings>();
  /** The photos and the resolution for which all nodes of a document are right. */
  private readonly corrected = new WeakMap<NodeRecords, readonly unknown[]>();

  correct(previous: NodeRecords, next: NodeRecords, productKey: string): NodeRecords {
    const ppi = this.resolutionOf(productKey);
    const photos = this.galleryStore.getValue().entities;
    const isRight = arraysEqual(this.corrected.get(previous), [photos, ppi]);
    const nodes = isRight ? nodesTouched(previous, next) : [...next.values()];
    const corrected = nodes.length === 0 ? next : this.correctNodes(nodes, previous, next, ppi);
    const result = withEqualNodesKept(previous, corrected);
    this.corrected.set(result, [photos, ppi]);
    return result;
  }

  /** Brings nodes back on their page by one way, so that none is pushed into another. */
  keptTogether<Node extends ManualModeNode>(
    nodes: readonly Node[],
    { custom }: UserEditableAreaNode,
    productKey: string,
  ): readonly Node[] {
    const areas = custom.designRegion.resourcePlacementAreas;
    const ppi = this.resolutionOf(productKey);
    const ways = nodes.map((node) => {
      const from = node.common.position;
      const to = correctPlacement(node, areas, ppi)?.common.position ?? from;
      return { x: to.centerX - from.centerX, y: to.centerY - from.centerY };
    });
    const farthest = (axis: 'x' | 'y') => maxBy(ways, (way) => Math.abs(way[axis]))?.[axis] ?? 0;
    const [x, y] = [farthest('x'), farthest('y')];
    return x === 0 && y === 0 ? nodes : nodes.map((node) => movedBy(node, x, y));
  }

  private resolutionOf(productKey: string): PPI {
    const product = this.productDataRepository.getCachedProduct(productKey);
    return (product && renderResolution(product)) ?? USUAL_RESOLUTION;
  }

  private correctNodes(
    nodes: readonly ManualModeNode[],
    previous: NodeRecords,
    all: NodeRecords,
    ppi: PPI,
  ): NodeRecords {
    const photos = this.galleryStore.getValue().entities;
    const areas = placementAreasByNode(all);
    const changed: ManualModeNode[] = [];
    const removedIds = new Set<string>();
    for (const node of nodes) {
      const photo = photos.get(photoIdOf(node) ?? '');
      const surroundings = { areas: areas.get(node.id), photo, ppi };
      const result = this.correctOnce(node, previous.get(node.id), surroundings);
      if (!result) removedIds.add(node.id);
      else if (result !== node) changed.push(result);
    }
    return withoutNodes(withNodes(all, changed), removedIds);
  }

  private correctOnce(
    node: ManualModeNode,
    previous: ManualModeNode | undefined,
    now: Surroundings,
  ): ManualModeNode | undefined {
    const before = this.checked.get(node);
    const isKnown =
      before?.areas === now.areas && before?.photo === now.photo && before?.ppi === now.ppi;
    if (isKnown) return node;
    const corrected = correctNode(node, previous, now);
    if (corrected) this.checked.set(corrected, now);
    return corrected;
  }
}

function correctNode(
  node: ManualModeNode,
  previous: ManualModeNode | undefined,
  { areas, photo, ppi }: Surroundings,
): ManualModeNode | undefined {
  const placed = correctPlacement(clampNodeSize(node, ppi), areas, ppi);
  return placed && refitPhotoImageTransform(clampNodeSize(placed, ppi), photo, previous);
}

function photoIdOf(node: ManualModeNode): string | undefined {
  return isFilledPhotoNode(node) ? node.custom.projectPageResource.resourceId : undefined;
}

/** Nodes that are new or changed, and all nodes on a page that is. */
function nodesTouched(previous: NodeRecords, next: NodeRecords): ManualModeNode[] {
  if (next === previous) return [];
  const { added, replaced } = next.changesSince(previous);
  const ids = new Set([...added, ...replaced]);
  for (const id of [...ids]) {
    const node = next.get(id);
    if (!node || !isUserEditableAreaNode(node)) continue;
    for (const child of node.custom.resources) ids.add(child);
  }
  return [...ids].flatMap((id) => next.get(id) ?? []);
}
