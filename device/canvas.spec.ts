import { newCanvas } from './canvas';
import { developPhoto } from './gallery/develop-photo';

/** Draws on larger canvases, but never hands over their pictures. */
class CanvasOfOlderIphone extends OffscreenCanvas {
  override transferToImageBitmap(): ImageBitmap {
    this.requireSmallSize();
    return super.transferToImageBitmap();
  }

  override async convertToBlob(options?: ImageEncodeOptions): Promise<Blob> {
    this.requireSmallSize();
    return super.convertToBlob(options);
  }

  private requireSmallSize(): void {
    if (this.width * this.height > 4096 ** 2) throw new DOMException('', 'InvalidStateError');
  }
}

it('makes photos as small as the canvases of older iPhones', async () => {
  const photo = await newCanvas(5000, 4000).canvas.convertToBlob({ type: 'image/webp' });
  vi.stubGlobal('OffscreenCanvas', CanvasOfOlderIphone);
  const { facts, content } = await developPhoto(
    new File([photo], 'sea'),
    await photo.arrayBuffer(),
  );

  expect(facts).toMatchObject({ width: 4579, height: 3663, size: content.size });
});
