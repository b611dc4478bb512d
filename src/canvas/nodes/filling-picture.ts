import { drawWhenLoaded, type Loading } from '../scene/draw-when-loaded';
import type { SceneNode } from '../scene/scene-node';
import { drawOver, frameShape } from './frame-shape';

/** Stretches a picture over the whole node, also while the customer pulls at that. */
export function fillWithPicture<Request>(
  sceneNode: Pick<SceneNode, 'group' | 'scene' | 'requestDraw'>,
  loading: Pick<Loading<Request, ImageBitmap>, 'request' | 'load'>,
): void {
  const { group } = sceneNode;
  let picture: ImageBitmap | undefined;
  group.add(
    frameShape(group, (context, size) => {
      if (picture) drawOver(context, picture, size);
    }),
  );
  drawWhenLoaded(sceneNode, {
    ...loading,
    show: (bitmap) => {
      picture = bitmap;
    },
    release: (bitmap) => bitmap.close(),
  });
}
