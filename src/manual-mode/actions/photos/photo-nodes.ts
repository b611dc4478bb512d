import type { PhotoData, PhotoNode } from '@/canvas/document/manual-mode-node';

/** Changes what a frame shows, not the frame. */
export function withPhoto(
  node: PhotoNode,
  change: Partial<PhotoData['projectPageResource']>,
): PhotoNode {
  const projectPageResource = { ...node.custom.projectPageResource, ...change };
  return { ...node, custom: { ...node.custom, projectPageResource } };
}
