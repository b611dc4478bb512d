/*
 * Compares a resource tree with the records on the device and turns the differences into downloads
 * and record updates. The first pass goes from the leaves upwards, drops unchanged branches and
 * sums the changed bytes. The second goes from the root downwards and uses those sums to choose
 * between a package and its single files. Records that are missing from the tree are ignored, so
 * no deletions come from here.
 */
import { sumBy } from 'es-toolkit';
import type { ResourceVersionInfo } from '@/backend/rest/models';
import { MimeType } from '@/core/resource-kinds';
import { uniqueByToMap } from '@/core/util/arrays';
import type { AvailableResourceMetadata } from '../available-resources';
import {
  DownloadType,
  hasContent,
  isChanged,
  isWorthWhole,
  metadataOfNode,
  type ResourceChange,
  type ResourceUpsert,
  splitByContent,
} from './resource-change';

/** A node of which something has changed, itself or below it. */
interface ChangedNode {
  readonly node: ResourceVersionInfo;
  readonly metadata: AvailableResourceMetadata;
  readonly changedChildren: readonly ChangedNode[];
  /** The bytes of the changed files below the node, or of itself. */
  readonly changedSize: number;
}

export function changesOfTree(
  existing: readonly AvailableResourceMetadata[],
  root: ResourceVersionInfo,
): ResourceChange[] {
  const existingById = uniqueByToMap(existing, ({ id }) => id);
  const changedRoot = findChanged(root, existingById);
  return changedRoot ? changesOfNode(changedRoot) : [];
}

function findChanged(
  node: ResourceVersionInfo,
  existing: ReadonlyMap<string, AvailableResourceMetadata>,
): ChangedNode | undefined {
  const metadata = metadataOfNode(node);
  // Children are examined first, because a node with a changed child is kept even if its own
  // version is the same.
  const changedChildren = node.children
    .map((child) => findChanged(child, existing))
    .filter((child) => child !== undefined);
  if (changedChildren.length === 0 && !isChanged(existing.get(metadata.id), metadata)) {
    return undefined;
  }
  // The size of a container is that of its package, so only the changed leaves below count: two of
  // 100 bytes make 200.
  const changedSize = isLeaf(node)
    ? (node.size ?? 0)
    : sumBy(changedChildren, (child) => child.changedSize);
  return { node, metadata, changedChildren, changedSize };
}

function changesOfNode(changed: ChangedNode): ResourceChange[] {
  const { node, metadata, changedChildren } = changed;
  const ownRecord: ResourceChange = { type: 'metadata-update', metadataOnly: [metadata] };
  if (isLeaf(node)) return [downloadFile(changed) ?? ownRecord];
  // A package covers the whole branch, so nothing below it is visited once it is chosen.
  const zip = downloadZip(changed);
  // The record of the container is updated too, or it would count as changed at the next
  // comparison.
  return zip ? [zip] : [...changedChildren.flatMap(changesOfNode), ownRecord];
}

function downloadFile({ node, metadata }: ChangedNode): ResourceUpsert | undefined {
  if (node.url === undefined || !hasContent(metadata)) return undefined;
  return {
    type: 'upsert',
    files: [metadata],
    metadataOnly: [],
    downloadType: DownloadType.File,
    downloadUrl: node.url,
    downloadSize: node.size ?? 0,
  };
}

function downloadZip(changed: ChangedNode): ResourceUpsert | undefined {
  const { url, size = 0, mimeType } = changed.node;
  if (url === undefined || mimeType !== MimeType.ZIP.identifier) return undefined;
  if (!isWorthWhole(size, changed.changedSize)) return undefined;
  // The package's own record has no content and lands in metadataOnly. Unchanged files are not
  // listed, though the archive may hold them.
  return {
    type: 'upsert',
    ...splitByContent(recordsOf(changed)),
    downloadType: DownloadType.Zip,
    downloadUrl: url,
    downloadSize: size,
  };
}

function recordsOf({ metadata, changedChildren }: ChangedNode): AvailableResourceMetadata[] {
  return [metadata, ...changedChildren.flatMap(recordsOf)];
}

function isLeaf({ children }: ResourceVersionInfo): boolean {
  return children.length === 0;
}
