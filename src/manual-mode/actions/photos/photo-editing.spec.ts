import { TestBed } from '@angular/core/testing';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { scaleMatrix } from '@/core/geometry/matrix';
import { Degree, Radian } from '@/core/geometry/units';
import { seededRandom } from '@/core/testing/seeded-random';
import { defaultSimpleBorder, ImagePlacement } from '@/model/image-placement';
import type { StoredImageTransform } from '@/model/project/stored-project';
import type { ImageEditorInput, ImageEditorResult } from '@/photos/editor/image-editor';
import type { LoadingOverlayInput } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { at, bookDocument, newDocument, photoNode, UNMOVED } from '../../testing/documents';
import { poster } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { ManualModeSwapPersistor, ManualModeSwapQuery } from '../../view/swap';
import { UserActionRunner } from '../user-action-runner';
import { TransformNodesAction } from '../arrange/transform-nodes-action';
import { EditImageAction } from './edit-image-action';
import { PhotoZoomAction } from './photo-zoom-action';
import { RotatePhotosAction } from './rotate-photos-action';
import { SwapImagesAction } from './swap-images-action';
import { UpdateImageTransformAction } from './update-image-transform-action';

const event = { source: AnalyticsEventSource.ACTION_MENU };
const canUndo = () => TestBed.inject(ManualModeHistory).canUndo();
const node = (id: string) => TestBed.inject(ManualModeQuery).nodes().get(id) as PhotoNode;
const photoOf = (id: string) => node(id).custom.projectPageResource;

/** In the shape of its photo, or square. */
const photo = photoNode('photo', 'lake', { position: at(60, 60, 80, 60) });
const square = photoNode('square', 'boat', { position: at(100, 100, 100, 100) });
const frame = photoNode('frame', undefined, { position: at(150, 150, 40, 40) });

function openWith(selected: PhotoNode, answer?: ImageEditorResult) {
  const openDialog = vi.fn(
    async (_dialog: unknown, input: ImageEditorInput | LoadingOverlayInput<unknown>) =>
      'waitFor' in input ? input.waitFor() : answer,
  );
  const nodes = [photo, square, frame].map((each) => (each.id === selected.id ? selected : each));
  openDocument(newDocument(poster, [nodes]), [
    { provide: PortalService, useValue: { openDialog } },
  ]);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents([selected.id]);
  return { openDialog };
}

const changed = (each: PhotoNode, transform: Partial<StoredImageTransform>) =>
  withPhoto(each, { imageTransform: { ...UNMOVED, ...transform } });

describe('swapping', () => {
  const swap = (sourceNodeId: string, targetNodeId: string) =>
    TestBed.inject(SwapImagesAction).__execute(event, { sourceNodeId, targetNodeId });

  it('takes along how a photo is mirrored, but not its zoom', () => {
    openWith(changed(photo, { scaleX: -2, scaleY: 2 }));
    TestBed.inject(ManualModeSwapPersistor).setSwapData('photo');
    void swap('photo', 'square');
    expect(photoOf('photo').resourceId).toBe('boat');
    expect(photoOf('photo').imageTransform).toMatchObject({ scaleX: 1, scaleY: 1 });
    expect(photoOf('square').resourceId).toBe('lake');
    expect(photoOf('square').imageTransform.scaleX).toBeLessThan(0);
    expect(node('square').common).toEqual(square.common);
    expect(TestBed.inject(ManualModeSwapQuery).swapNodeId()).toBeUndefined();
  });

  it('moves a photo into an empty frame', () => {
    openWith(photo);
    void swap('photo', 'frame');
    expect([photoOf('photo').resourceId, photoOf('frame').resourceId]).toEqual([undefined, 'lake']);
    void swap('photo', 'square');
    expect(photoOf('square').resourceId).toBe('boat');
  });
});

it('a photo changes places with one of another page, and back with undo', () => {
  openDocument(bookDocument);
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(1);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['right-photo']);
  TestBed.inject(ManualModeSwapPersistor).setSwapData('right-photo');
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(2);
  void TestBed.inject(SwapImagesAction).__execute(event, {
    sourceNodeId: 'right-photo',
    targetNodeId: 'frame',
  });
  const photos = () => ['right-photo', 'frame'].map((id) => photoOf(id).resourceId);
  expect(photos()).toEqual([undefined, 'boat']);
  expect(TestBed.inject(ManualModeSwapQuery).swapNodeId()).toBeUndefined();
  TestBed.inject(ManualModeHistory).undo();
  expect(photos()).toEqual(['boat', undefined]);
});

describe('a photo that is turned in its frame', () => {
  const turn = (angle: number) =>
    TestBed.inject(RotatePhotosAction).__execute(event, Degree(angle));
  const resize = (width: number, height: number) =>
    TestBed.inject(TransformNodesAction).__execute(event, [
      { nodeId: 'photo', position: at(100, 100, width, height), rotation: Degree(0) },
    ]);
  const scale = () => Math.abs(photoOf('photo').imageTransform.scaleX);
  /** As the press sees it: 1 where the photo just covers its frame before it is turned. */
  const leastScale = () => {
    const { width, height } = node('photo').common.position;
    const { width: seenWidth, height: seenHeight } = rotatedBoundingSize(
      { width, height },
      Radian.fromDegree(Degree(photoOf('photo').imageTransform.rotation)),
    );
    return Math.max(seenWidth / 4, seenHeight / 3) / Math.max(width / 4, height / 3);
  };

  it('is seen as before when it is turned back, or its frame gets its old shape', () => {
    const random = seededRandom(61);
    const between = (min: number, max: number) => min + random.next() * (max - min);
    for (let round = 0; round < 60; round++) {
      const zoom = random.pick([1, 1, between(1, 3)]);
      const rotation = random.pick([0, 90, 180, 270, between(0, 360)]);
      const [scaleX, scaleY] = [zoom * random.pick([1, -1]), zoom];
      const position = at(100, 100, Math.round(between(30, 150)), Math.round(between(30, 150)));
      openWith(
        changed({ ...photo, common: { ...photo.common, position } }, { rotation, scaleX, scaleY }),
      );
      const before = scale();
      const zoomedIn = before / leastScale();
      for (let step = 0; step < 4; step++) {
        if (random.below(2) === 0) void turn(random.pick([90, -90]));
        else void resize(Math.round(between(30, 150)), Math.round(between(30, 150)));
        expect(scale() / leastScale()).toBeCloseTo(zoomedIn, 5);
      }
      TestBed.resetTestingModule();
    }
  });

  it('is seen as far as it can be when it comes into a frame of its new shape', () => {
    const upright = { ...square.common, position: at(100, 100, 60, 80) };
    openWith(changed(photo, { rotation: 90, scaleX: 3, scaleY: 3 }));
    TestBed.inject(ManualModePersistor).updateNodes([{ ...square, common: upright }]);
    const places = { sourceNodeId: 'photo', targetNodeId: 'square' };
    void TestBed.inject(SwapImagesAction).__execute(event, places);
    expect(photoOf('square').imageTransform.scaleX).toBeCloseTo(0.75);
  });
});

describe('zooming', () => {
  const zoom = (zoomChange: number) =>
    TestBed.inject(PhotoZoomAction).__execute(event, { zoomChange });

  it('makes a photo larger, and no smaller than its frame', () => {
    openWith(photo);
    const { zoomState } = TestBed.inject(PhotoZoomAction);
    expect(zoomState()).toEqual({ canZoomIn: true, canZoomOut: false });
    void zoom(0.5);
    expect(canUndo()).toBe(false);
    void zoom(2);
    expect(photoOf('photo').imageTransform.scaleX).toBeCloseTo(2);
    expect(zoomState()).toEqual({ canZoomIn: true, canZoomOut: true });
  });

  it('makes no step of a photo that was put back', () => {
    openWith(photo);
    const move = (newTransform: StoredImageTransform) =>
      TestBed.inject(UpdateImageTransformAction).__execute(event, {
        nodeId: 'photo',
        newTransform,
      });
    void move({ ...photoOf('photo').imageTransform });
    expect(canUndo()).toBe(false);
    void move({ ...UNMOVED, scaleX: 2, scaleY: 2, offsetX: 10 });
    expect(photoOf('photo').imageTransform).toMatchObject({ scaleX: 2, offsetX: 10 });
    expect(canUndo()).toBe(true);
  });
});

describe('the image editor', () => {
  const edit = () => TestBed.inject(UserActionRunner).run(TestBed.inject(EditImageAction), event);
  const answer: ImageEditorResult = {
    imagePlacement: new ImagePlacement({
      ...ImagePlacement.forFullImage({ width: 4000, height: 3000 }),
      imageTransformation: scaleMatrix(2),
      frameAspectRatio: new AspectRatio(3 / 2),
    }),
    filters: [{ type: 'Opacity', opacity: 0.5 }],
  };

  it('gives the frame the new crop around the same middle, inside its border', async () => {
    const custom = { ...square.custom, borderStyle: defaultSimpleBorder };
    openWith({ ...square, custom }, answer);
    await edit();
    const { centerX, centerY, width, height } = node('square').common.position;
    expect([centerX, centerY, width]).toEqual([100, 100, 100]);
    expect(height).toBeCloseTo(94 / 1.5 + 6, 0);
    expect(photoOf('square').imageStyle.filters).toEqual(answer.filters);
    expect(photoOf('square').imageTransform.scaleX).toBeCloseTo(2);
  });

  it('gives a photo its size back that is turned back, or is cropped as before', async () => {
    const { openDialog } = openWith(photo);
    const sizes = [];
    for (const ratio of [3 / 4, 4 / 3, 1, 3 / 4, 4 / 3]) {
      const frameAspectRatio = new AspectRatio(ratio);
      const imagePlacement = new ImagePlacement({ ...answer.imagePlacement, frameAspectRatio });
      openDialog.mockImplementation(async (_dialog, input) =>
        'waitFor' in input ? input.waitFor() : { ...answer, imagePlacement },
      );
      await edit();
      const { width, height } = node('photo').common.position;
      sizes.push([width, height]);
    }
    expect(sizes).toEqual([
      [45, 60],
      [80, 60],
      [60, 60],
      [45, 60],
      [80, 60],
    ]);
  });

  it('changes nothing when the customer cancels', async () => {
    const { openDialog } = openWith(square);
    await edit();
    const input = openDialog.mock.lastCall?.[1] as ImageEditorInput;
    expect(input.placement.frameAspectRatio.value).toBe(1);
    expect(canUndo()).toBe(false);
  });
});
