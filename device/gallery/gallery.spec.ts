import { newCanvas } from '../canvas';
import { addSampleAlbums } from '../samples/add-sample-albums';
import { DeviceError, DeviceErrorCode } from '../errors';
import { closeDatabases, openDatabases, queryDatabase } from '../storage/database';
import { fileExists, readFile, writeFile } from '../storage/files';
import { writeSetting } from '../storage/settings';
import { cornerOpacity, drawFile, drawLogo, heldAs } from '../testing/draw-file';
import { WorkerPool } from '../workers/worker-pool';
import { chooseFiles, droppedFiles } from './file-choice';
import { setGalleryAccess } from './gallery-access';
import { galleryApi } from './gallery-api';
import { currentProgress } from './gallery-progress';
import { importFiles } from './import-photos';
import { copyPath } from './photo-copies';
import { readNote, withNote } from './photo-note';
import { renewCopies } from './renew-copies';

const albumPhotos = async (id: string) =>
  (await galleryApi.getImagesMetadataFromBucket({ id })).photos;

async function onlyPhoto(album = 'Camera') {
  const [photo] = await albumPhotos(album);
  if (!photo) throw new Error(`There is no photo in ${album}`);
  return photo;
}

const thumbnail = (path: string, width: number, right: number, bottom: number) =>
  galleryApi.getThumbnail({
    image: { path, dimensions: { width: 900, height: 600 } },
    thumbnailSpec: {
      dimensions: { width, height: width },
      rectangle: { topLeft: { x: 0, y: 0 }, bottomRight: { x: right, y: bottom } },
    },
  });

describe('photo gallery', () => {
  beforeAll(() => openDatabases());
  beforeEach(() => setGalleryAccess('granted'));
  afterEach(async () => {
    localStorage.clear();
    await galleryApi.takeNewPhotos({ since: 0 });
    await queryDatabase('device', 'DELETE FROM photos');
  });
  afterAll(async () => {
    document.querySelector('device-sheet')?.remove();
    await closeDatabases();
  });

  it('sorts photos into albums, keeps one of a kind and leaves out what is no picture', async () => {
    const photo = await drawFile('sea.jpg', 900, 600);
    const screenshot = await drawFile(
      'Snímka obrazovky 1.png'.normalize('NFD'),
      300,
      600,
      'image/png',
    );
    const holiday = await drawFile('hut.webp', 600, 400, 'image/webp');
    Object.defineProperty(holiday, 'webkitRelativePath', { value: 'Photos/Norway/hut.webp' });
    const broken = new File(['no picture'], 'broken.jpg', { type: 'image/jpeg' });
    await importFiles([photo, photo, screenshot, holiday, broken, new File([''], 'notes.txt')]);
    await importFiles([photo]);

    const { albums } = await galleryApi.getAlbums();
    const summary = albums.map(({ id, title, numberOfImages, isCamera }) => [
      id,
      title,
      numberOfImages,
      isCamera,
    ]);

    expect(new Map(summary.map(([id, ...rest]) => [id, rest]))).toEqual(
      new Map([
        ['Camera', ['Kamera', 1, true]],
        ['Norway', ['Norway', 1, true]],
        ['Screenshots', ['Screenshots', 1, false]],
      ]),
    );
    expect(albums.at(-1)?.id).toBe('Screenshots');
    expect(await onlyPhoto()).toMatchObject({
      data: '/DCIM/Camera/sea.jpg',
      date_added: Date.UTC(2024, 5, 1) / 1000,
      size: photo.size,
      width: 900,
      height: 600,
    });
    expect(await onlyPhoto('Norway')).toMatchObject({ title: 'hut.jpg', mime_type: 'image/jpeg' });
  });

  it('gives folders of one name albums of their own, also when they are brought again', async () => {
    const inFolder = async (path: string, width: number): Promise<File> => {
      const photo = await drawFile(`${width}.jpg`, width, 40);
      return Object.defineProperty(photo, 'webkitRelativePath', { value: `${path}/${width}.jpg` });
    };
    const earlier = await inFolder('2023/Sea', 60);
    const later = await inFolder('2024/Sea', 70);
    await importFiles([earlier, later]);
    await importFiles([later, await inFolder('2024/Sea', 80)]);
    await importFiles([await inFolder('Sea', 90)]);

    const { albums } = await galleryApi.getAlbums();
    const counts = albums.map(({ id, numberOfImages }) => [id, numberOfImages] as const);
    expect(Object.fromEntries(counts)).toEqual({ Sea: 1, 'Sea 2': 2, 'Sea 3': 1 });
  });

  it('takes the year in the name of a folder for no number of its own', async () => {
    const photos = await Promise.all([60, 70].map((width) => drawFile(`${width}.jpg`, width, 40)));
    for (const folder of ['Sea 2024', 'Sea']) {
      for (const photo of photos) {
        const value = `${folder}/${photo.name}`;
        Object.defineProperty(photo, 'webkitRelativePath', { value, configurable: true });
      }
      await importFiles(folder === 'Sea' ? photos : photos.slice(1));
    }
    const { albums } = await galleryApi.getAlbums();
    expect(albums.map(({ id }) => id).toSorted()).toEqual(['Sea', 'Sea 2024']);
  });

  it('hands over once what has been brought since a moment, also what it had before', async () => {
    const [sea, hut] = [await drawFile('sea.jpg', 900, 600), await drawFile('hut.jpg', 600, 400)];
    await importFiles([sea]);
    const before = performance.now();
    expect(await galleryApi.takeNewPhotos({ since: before })).toEqual({ paths: [] });
    expect(await galleryApi.getWaitingPhotos({ before })).toEqual({
      paths: ['/DCIM/Camera/sea.jpg'],
    });
    await importFiles([hut, sea]);
    const { paths } = await galleryApi.takeNewPhotos({ since: before });

    expect(paths).toEqual(['/DCIM/Camera/hut.jpg', '/DCIM/Camera/sea.jpg']);
    expect(await galleryApi.takeNewPhotos({ since: 0 })).toEqual({ paths: [] });
  });

  it('answers a drop with its own photos alone, which then wait for nobody', async () => {
    await importFiles([await drawFile('sea.jpg', 900, 600)]);
    const dataTransfer = new DataTransfer();
    dataTransfer.items.add(await drawFile('hut.jpg', 600, 400));
    dispatchEvent(new DragEvent('drop', { dataTransfer }));

    expect(await galleryApi.takeDrop()).toEqual({ paths: ['/DCIM/Camera/hut.jpg'] });
    expect(await galleryApi.takeNewPhotos({ since: 0 })).toEqual({
      paths: ['/DCIM/Camera/sea.jpg'],
    });
  });

  it('takes a picture that is pasted, but none of a text for a text field', async () => {
    const clipboardData = new DataTransfer();
    clipboardData.items.add(await drawFile('sea.jpg', 900, 600));
    clipboardData.setData('text/plain', 'Sea');
    const field = document.createElement('textarea');
    document.body.append(field);
    for (const target of [field, document.body]) {
      target.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true }));
    }
    field.remove();

    await vi.waitFor(async () => expect(await albumPhotos('Camera')).toHaveLength(1));
    expect(currentProgress()?.total).toBe(1);
  });

  it('asks for files from within the document, or a phone forgets them', async () => {
    vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue();
    const choice = chooseFiles('photos');
    const input = document.querySelector('input[type=file]');
    input?.dispatchEvent(new Event('cancel'));

    expect(input).not.toBeNull();
    expect(await choice).toEqual([]);
    expect(document.contains(input)).toBe(false);
  });

  it('takes what is dropped', async () => {
    const transfer = new DataTransfer();
    transfer.items.add(await drawFile('sea.jpg', 900, 600));
    await importFiles(await droppedFiles(transfer));
    expect(await onlyPhoto()).toMatchObject({ title: 'sea.jpg' });
  });

  it('never gives a path to another photo, and gives a returning photo its own', async () => {
    const first = await drawFile('sea.jpg', 900, 600);
    const second = await drawFile('sea.jpg', 500, 600);
    await importFiles([first]);
    await importFiles([second]);
    const paths = (await albumPhotos('Camera')).map(({ data }) => data);
    await queryDatabase('device', "UPDATE photos SET state = 'removed'");
    await importFiles([second]);

    expect(paths).toEqual(['/DCIM/Camera/sea.jpg', '/DCIM/Camera/sea_2.jpg']);
    expect((await onlyPhoto()).data).toBe('/DCIM/Camera/sea_2.jpg');
  });

  it('knows a photo again whose file got another name and date', async () => {
    const sea = await drawFile('sea.jpg', 900, 600);
    const copy = new File([sea], 'IMG_7.jpg', { type: sea.type });
    await importFiles([sea, copy]);
    expect((await onlyPhoto()).data).toBe('/DCIM/Camera/sea.jpg');
    await queryDatabase('device', "UPDATE photos SET state = 'removed'");
    await importFiles([copy]);
    expect((await onlyPhoto()).data).toBe('/DCIM/Camera/sea.jpg');
  });

  it('takes a photo again whose file a power cut has left empty', async () => {
    const dark = await drawFile('dark.jpg', 900, 600);
    await importFiles([dark]);
    const { data } = await onlyPhoto();
    await writeFile(data, '');
    const photos = [{ id: 'dark', originalPath: data }];

    expect((await galleryApi.checkIfGalleryPhotosExist({ photos })).errors).toHaveLength(1);
    await importFiles([dark]);
    expect((await galleryApi.checkIfGalleryPhotosExist({ photos })).errors).toEqual([]);
    expect((await readFile(data)).size).toBe(dark.size);
  });

  it('gives photos files of their own also where disks take their names for one', async () => {
    const names = ['Köln.jpg', 'Köln.jpg'.normalize('NFD'), 'KöLN.JPG', 'Köln_2.jpg'];
    const photos = await Promise.all(names.map((name, at) => drawFile(name, 60 + at, 40)));
    for (const photo of photos) await importFiles([photo]);

    expect((await albumPhotos('Camera')).map(({ data }) => data)).toEqual(
      ['KöLN_3.JPG', 'Köln.jpg', 'Köln_2.jpg', 'Köln_2_2.jpg'].map(
        (name) => `/DCIM/Camera/${name}`,
      ),
    );
  });

  it('tells apart scans that differ only between their edges and their middle', async () => {
    const scan = async (name: string, line: number): Promise<File> => {
      const header = new DataView(new ArrayBuffer(54));
      const sizes = [400 * 400 * 3 + 54, 0, 54, 40, 400, 400];
      header.setUint16(0, 0x424d);
      sizes.forEach((size, at) => header.setUint32(2 + at * 4, size, true));
      header.setUint16(26, 1, true);
      header.setUint16(28, 24, true);
      const pixels = new Uint8Array(400 * 400 * 3).fill(255);
      pixels.fill(0, 400 * 3 * line, 400 * 3 * (line + 9));
      return new File([header, pixels], name, { type: 'image/bmp' });
    };
    await importFiles([await scan('a.bmp', 90), await scan('b.bmp', 120), await scan('c.bmp', 90)]);

    expect((await albumPhotos('Camera')).map(({ title }) => title)).toEqual(['a.jpg', 'b.jpg']);
  });

  it.each([
    ['a whole photo from its smallest sufficient copy', 300, 900, 600, 600, 400],
    ['a whole photo that needs the larger copy', 800, 900, 600, 900, 600],
    ['a cut-out at the wanted size', 100, 300, 300, 100, 100],
    ['a cut-out that is never enlarged', 800, 300, 150, 300, 150],
  ])('shows %s', async (_, wanted, right, bottom, width, height) => {
    await importFiles([await drawFile('sea.jpg', 900, 600)]);
    const { data } = await onlyPhoto();
    const { dimensions, imageResource } = await thumbnail(data, wanted, right, bottom);

    expect(dimensions).toEqual({ width, height });
    if (!imageResource.startsWith('data:')) return;
    const picture = await createImageBitmap(await (await fetch(imageResource)).blob());
    expect([picture.width, picture.height]).toEqual([width, height]);
  });

  it('cuts out the same place of a photo that is unpacked smaller than it is', async () => {
    await importFiles([await drawFile('sea.jpg', 4000, 3000)]);
    const { data: path, width, height } = await onlyPhoto();
    const aroundMiddle = { topLeft: { x: 1800, y: 0 }, bottomRight: { x: 2200, y: 400 } };
    const { imageResource } = await galleryApi.getThumbnail({
      image: { path, dimensions: { width, height } },
      thumbnailSpec: { dimensions: { width: 200, height: 200 }, rectangle: aroundMiddle },
    });

    const context = newCanvas(200, 200);
    const cutOut = await (await fetch(imageResource)).blob();
    context.drawImage(await createImageBitmap(cutOut), 0, 0);
    const redAt = (x: number) => context.getImageData(x, 100, 1, 1).data[0];
    expect([redAt(90), redAt(110)]).toEqual([0, 255]);
  });

  it.each([
    ['a copy', 1473, 1340, 1164, 100],
    ['the photo, unpacked smaller', 2001, 2800, 2400, 240],
  ])('leaves no white row below a cut-out from %s', async (_, width, height, top, wanted) => {
    await importFiles([await drawFile('sea.jpg', width, height)]);
    const { data: path } = await onlyPhoto();
    const atTheEdge = { topLeft: { x: 0, y: top }, bottomRight: { x: 400, y: height } };
    const { imageResource, dimensions } = await galleryApi.getThumbnail({
      image: { path, dimensions: { width, height } },
      thumbnailSpec: { dimensions: { width: wanted, height: 1 }, rectangle: atTheEdge },
    });

    const context = newCanvas(dimensions.width, dimensions.height);
    const cutOut = await (await fetch(imageResource)).blob();
    context.drawImage(await createImageBitmap(cutOut), 0, 0);
    expect(context.getImageData(10, dimensions.height - 1, 1, 1).data[0]).toBeLessThan(9);
  });

  it('tells a photo that is gone from a gallery that is closed', async () => {
    await importFiles([await drawFile('sea.jpg', 900, 600)]);
    const { data } = await onlyPhoto();
    const photos = [
      { id: 'there', originalPath: data },
      { id: 'gone', originalPath: '/DCIM/Camera/none.jpg' },
    ];

    expect(await galleryApi.checkIfGalleryPhotosExist({ photos })).toEqual({
      errors: [{ id: 'gone', error: 'FILE_NOT_EXISTING' }],
    });
    setGalleryAccess('denied');
    await expect(thumbnail('/DCIM/Camera/none.jpg', 100, 900, 600)).rejects.toMatchObject({
      code: 'FILE_NOT_EXISTING',
    });
    await expect(thumbnail(data, 100, 900, 600)).rejects.toMatchObject({
      code: 'PERMISSIONS_MISSING',
    });
    await expect(galleryApi.getAlbums()).rejects.toMatchObject({ code: 'PERMISSIONS_MISSING' });
  });

  it('asks for no photos where some are, although the browser has lost the answer', async () => {
    await importFiles([await drawFile('sea.jpg', 900, 600)]);
    const { data } = await onlyPhoto();
    setGalleryAccess('ask');
    await expect(thumbnail(data, 100, 900, 600)).resolves.toBeDefined();
    setGalleryAccess('ask');
    expect((await galleryApi.getAlbums()).albums).toHaveLength(1);
  });

  it('leaves out a sample photo that cannot be drawn', async () => {
    const run = vi.spyOn(WorkerPool.prototype, 'run').mockRejectedValueOnce(new Error('Full'));
    await addSampleAlbums('screenshots');
    run.mockRestore();

    expect(currentProgress()).toMatchObject({ state: 'finished', total: 1, done: 1 });
    expect(currentProgress()?.skipped).toHaveLength(1);
  });

  it('shows transparent places, also those of photos whose copies were white', async () => {
    await importFiles([await drawLogo('logo.png')]);
    const { data } = await onlyPhoto();
    const small = await readFile(copyPath(data, 'small'));
    const note = await readNote(small);
    if (!note) throw new Error('There is no note');
    const white = withNote(await drawFile('white', 900, 900), note);
    await Promise.all([
      writeFile(copyPath(data, 'small'), white),
      writeFile(copyPath(data, 'large'), white),
    ]);
    await renewCopies(0);

    expect(await readNote(await readFile(copyPath(data, 'small')))).toEqual(note);
    const { imageResource } = await thumbnail(data, 400, 600, 600);
    expect(await cornerOpacity(await (await fetch(imageResource)).blob())).toBe(0);
  });

  it('straightens photos that came in squeezed, also for projects that know them so', async () => {
    await writeSetting('gallery.straightened-photos', '');
    await importFiles([heldAs(6, await drawFile('sea.jpg', 900, 600))]);
    const { data } = await onlyPhoto();
    const small = copyPath(data, 'small');
    const note = await readNote(await readFile(small));
    if (!note) throw new Error('There is no note');
    await writeFile(small, withNote(await drawFile('squeezed', 600, 400), note));
    await queryDatabase('device', 'UPDATE photos SET width = 900, height = 600');
    await renewCopies(0);

    const date_known = note.date_added + 1;
    expect(await onlyPhoto()).toMatchObject({ data, width: 600, height: 900, date_known });
    expect(await readNote(await readFile(small))).toMatchObject({ date_added: date_known });
    expect(await createImageBitmap(await readFile(small))).toMatchObject({
      width: 400,
      height: 600,
    });
    const { dimensions, imageResource } = await thumbnail(data, 300, 900, 600);
    expect(dimensions).toEqual({ width: 450, height: 300 });
    const picture = await createImageBitmap(await (await fetch(imageResource)).blob());
    expect(picture).toMatchObject(dimensions);
  });

  it('goes on with white copies where the last start had to stop', async () => {
    await writeSetting('gallery.renewed-copies', '');
    const logo = await drawLogo('logo.png');
    for (const name of ['a.png', 'b.png']) {
      await importFiles([new File([logo, name], name, { type: logo.type })]);
    }
    const full = new DeviceError(DeviceErrorCode.NoDiskSpace, 'Full');
    const run = vi.spyOn(WorkerPool.prototype, 'run').mockResolvedValue(undefined);
    run.mockResolvedValueOnce(undefined).mockRejectedValueOnce(full);
    await expect(renewCopies(0)).rejects.toBe(full);
    await renewCopies(0);
    await renewCopies(0);
    const [first, second] = [{ path: '/DCIM/Camera/a.png' }, { path: '/DCIM/Camera/b.png' }];
    expect(run.mock.calls.map(([task]) => task)).toEqual([first, second, second]);
    run.mockRestore();
  });

  it('keeps both copies beside the photo', async () => {
    await importFiles([await drawFile('sea.jpg', 900, 600)]);
    const { data } = await onlyPhoto();
    const paths = [data, copyPath(data, 'small'), copyPath(data, 'large')];

    expect(await Promise.all(paths.map(fileExists))).toEqual([true, true, true]);
  });
});
