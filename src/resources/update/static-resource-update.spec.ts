import { HttpClient, HttpEventType, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { isEqual } from 'es-toolkit';
import { from } from 'rxjs';
import { CancellationToken, TokenCancelledException } from '@/core/async/cancellation-token';
import {
  isFileNotFoundException,
  isNoDiskSpaceException,
  NoDiskSpaceException,
  UnusableAnswerException,
} from '@/core/errors';
import { MimeType } from '@/core/resource-kinds';
import { seededRandom, type SeededRandom } from '@/core/testing/seeded-random';
import { StaticResourceService } from '../static-resource-service';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { ChangingShop } from '../testing/changing-shop';
import { MortalDevice } from '../testing/mortal-device';
import { StaticResourceUpdateService } from './static-resource-update-service';
import { VersionedResourceChangeService } from './versioned-resource-change-service';

const IDS = Array.from({ length: 24 }, (_, index) => `${index % 2 ? 'pack' : 'single'}/${index}`);
const TYPES = [MimeType.PNG, MimeType.WEBP, MimeType.JSON, MimeType.SVG];

function changeSomeOffers(shop: ChangingShop, random: SeededRandom): void {
  for (const id of IDS) {
    const change = random.below(10);
    if (change === 0) shop.offers.delete(id);
    // Few versions, so that a shop often returns to one that the device has seen.
    else if (change < 5) shop.offer(id, random.below(3), random.pick(TYPES));
  }
}

const offeredVersions = ({ offers }: ChangingShop) =>
  Object.fromEntries([...offers].map(([id, { version }]) => [id, String(version)]));

/** Reads every resource that the device claims to have. */
async function readAll(): Promise<Record<string, string>> {
  const records = TestBed.inject(NativeAvailableVersionedResourceMetadataRepository).getAll();
  const versions: Record<string, string> = {};
  for (const { id, version, mimeType } of records) {
    if (mimeType === MimeType.ZIP.identifier) continue;
    const content = await TestBed.inject(StaticResourceService).getResourceContent(id);
    expect(content).toBe(ChangingShop.contentOf(id, version));
    versions[id] = String(version);
  }
  return versions;
}

const isOutdated = () => TestBed.inject(StaticResourceUpdateService).isForceResourceUpdateSet();

it('finds every resource whole after the application was killed during updates', async () => {
  const outcomes = { incomplete: 0, old: 0, new: 0 };
  for (let seed = 0; seed < 30; seed++) {
    const random = seededRandom(seed);
    const shop = new ChangingShop();
    const device = new MortalDevice(shop);
    for (let round = 0; round < 3; round++) {
      changeSomeOffers(shop, random);
      await device.start();
      const before = await readAll();
      await device.update(random.below(100));
      await device.start();
      const after = await readAll();
      if (await isOutdated()) outcomes.incomplete++;
      else if (isEqual(after, offeredVersions(shop))) outcomes.new++;
      else {
        outcomes.old++;
        expect(after, `seed ${seed}`).toMatchObject(before);
      }
      if (random.below(2)) await device.update();
    }
    await device.update();
    await expect(readAll(), `seed ${seed}`).resolves.toEqual(offeredVersions(shop));
  }
  expect(Math.min(...Object.values(outcomes)), JSON.stringify(outcomes)).toBeGreaterThan(5);
});

describe('an update', () => {
  let shop: ChangingShop;
  let device: MortalDevice;

  beforeEach(async () => {
    shop = new ChangingShop();
    for (const id of IDS) shop.offer(id, 1);
    device = new MortalDevice(shop);
    await device.start();
    await device.update();
    shop.requests.length = 0;
  });

  it.each(['single/4', 'pack/5'])('fetches only %s when only that has changed', async (id) => {
    shop.offer(id, 2);
    await device.start();
    await device.update();
    expect(shop.requests).toEqual([ChangingShop.contentOf(id, 2)]);

    await device.update();
    expect(shop.requests).toHaveLength(1);
  });

  it.each([0, 1, 2])(
    'leaves everything as it was on a disk with room for %i files',
    async (room) => {
      for (const id of ['single/4', 'single/6']) shop.offer(id, 2);
      for (const id of ['single/new', 'pack/new']) shop.offer(id, 2);
      const before = { resources: await readAll(), files: new Map(device.files) };
      const writeFile = device.filesystem.writeFile.bind(device.filesystem);
      const writing = vi.spyOn(device.filesystem, 'writeFile').mockImplementation(async (file) => {
        if (writing.mock.calls.length > room) throw { code: 'NO_DISK_SPACE', data: {} };
        return writeFile(file);
      });

      await expect(device.update()).rejects.toSatisfy(isNoDiskSpaceException);
      expect(device.files).toEqual(before.files);
      await device.start();
      await expect(readAll()).resolves.toEqual(before.resources);
      await expect(isOutdated()).resolves.toBe(false);

      await device.update();
      await expect(readAll()).resolves.toEqual(offeredVersions(shop));
    },
  );

  it('never takes half a catalogue for a whole one, though a full disk kept the old note', async () => {
    const fullDisk = new NoDiskSpaceException(1, '');
    const forgetting = vi.spyOn(device.cache, 'clearValue').mockRejectedValue(fullDisk);
    for (const id of ['single/4', 'single/6']) shop.offer(id, 2);
    await expect(device.update()).rejects.toBe(fullDisk);
    await device.start();
    const before = await readAll();

    for (const id of ['single/4', 'single/6']) shop.offer(id, 3);
    vi.spyOn(shop, 'download')
      .mockReturnValueOnce(new ArrayBuffer())
      .mockImplementation(() => {
        throw fullDisk;
      });
    await expect(device.update()).rejects.toBe(fullDisk);
    await device.start();
    await expect(readAll()).resolves.toEqual(before);

    vi.mocked(shop.download).mockRestore();
    forgetting.mockRestore();
    await device.start();
    await device.update();
    await expect(readAll()).resolves.toEqual(offeredVersions(shop));
  });

  it('refuses an answer that is no document, and asks for it again', async () => {
    shop.offer('single/4', 2, MimeType.JSON);
    const page = new TextEncoder().encode('<html>Welcome to our hotel</html>').buffer;
    vi.spyOn(shop, 'download').mockReturnValueOnce(page);
    await expect(device.update()).rejects.toThrow(UnusableAnswerException);

    await device.start();
    await device.update();
    await expect(readAll()).resolves.toMatchObject({ 'single/4': '2' });
  });

  it('changes nothing when a document lacks what every start reads', async () => {
    const before = await readAll();
    for (const id of [...IDS, 'i18n-de_AT']) shop.offer(id, 2, MimeType.JSON);
    const download = shop.download.bind(shop);
    vi.spyOn(shop, 'download').mockImplementation((url) =>
      url.includes('i18n') ? new TextEncoder().encode('{}').buffer : download(url),
    );
    await expect(device.update()).rejects.toThrow('There are no texts');
    await device.start();
    await expect(readAll()).resolves.toEqual(before);
    await expect(isOutdated()).resolves.toBe(false);
  });

  it('changes nothing when it is cancelled', async () => {
    const before = await readAll();
    for (const id of IDS) shop.offer(id, 2);
    const token = new CancellationToken();
    const download = shop.download.bind(shop);
    vi.spyOn(shop, 'download').mockImplementation((url) => {
      if (shop.requests.length === 5) token.setCancelled();
      return download(url);
    });

    await expect(device.update(Infinity, token)).rejects.toThrow(TokenCancelledException);
    await device.start();
    await expect(readAll()).resolves.toEqual(before);
    await expect(isOutdated()).resolves.toBe(false);
  });

  it('stores no more than it has begun when it is cancelled with a package that is whole', async () => {
    for (let index = 0; index < 100; index++) shop.offer(`pack/new ${index}`, 1);
    const token = new CancellationToken();
    const writeFile = device.filesystem.writeFile.bind(device.filesystem);
    const writing = vi.spyOn(device.filesystem, 'writeFile').mockImplementation((file) => {
      token.setCancelled();
      return writeFile(file);
    });

    await expect(device.update(Infinity, token)).rejects.toThrow(TokenCancelledException);
    expect(writing.mock.calls.length).toBeLessThan(20);
    const found = Object.keys(await readAll()).filter((id) => id.startsWith('pack/new'));
    expect(found).toHaveLength(writing.mock.calls.length);
  });
});

it('tells how far a file is that is still on its way', async () => {
  const shop = new ChangingShop();
  const onItsWay = { type: HttpEventType.DownloadProgress, loaded: 40 };
  const arrived = new HttpResponse({ body: shop.download('content') });
  const client = { get: () => from([onItsWay, arrived]) };
  await new MortalDevice(shop).start({ provide: HttpClient, useValue: client });
  const file = { id: 'file', url: 'file', size: 100, version: 1, mimeType: 'image/png' };
  const changes = TestBed.inject(VersionedResourceChangeService).createUpsertsForOnDemandFiles([
    { ...file, type: 'PreviewImage' },
  ]);
  const update = TestBed.inject(StaticResourceUpdateService).update(
    changes,
    new CancellationToken(),
  );
  const percents: number[] = [];
  for await (const { percent } of update) percents.push(percent);
  expect(percents).toEqual([0, 30, 75, 100]);
});

it.each(['', '"kept in'])('fetches a file again that now holds only %j', async (rest) => {
  const shop = new ChangingShop();
  for (const id of ['kept', 'whole']) shop.offer(id, 1);
  const device = new MortalDevice(shop);
  await device.start();
  await device.update();
  device.files.set('png/kept.png', rest);
  shop.requests.length = 0;

  await device.start();
  await device.update();
  await expect(readAll()).resolves.toEqual({ kept: '1', whole: '1' });
  expect(shop.requests).toHaveLength(1);
});

it('tells of a lost file and downloads everything again after the next start', async () => {
  const shop = new ChangingShop();
  shop.offer('lost', 1);
  shop.offer('kept', 1);
  const device = new MortalDevice(shop);
  await device.start();
  await device.update();
  device.files.delete('png/lost.png');

  const resources = TestBed.inject(StaticResourceService);
  await expect(resources.getResourceUrl('lost')).rejects.toSatisfy(isFileNotFoundException);
  await expect(resources.getResourceUrl('kept')).resolves.toContain('png/kept.png');

  await device.start();
  await device.update();
  await expect(readAll()).resolves.toEqual({ lost: '1', kept: '1' });
});
