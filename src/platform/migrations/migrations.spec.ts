import { TestBed } from '@angular/core/testing';
import { CacheDomain, CacheKey, SettingsKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { FileApi } from '@/core/platform-services/file-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ProjectApi } from '@/core/platform-services/project-api';
import { SentryService } from '@/core/platform-services/sentry-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { DEVICE_INFO_PLUGIN } from '../device/device-info-plugin';
import { FILESYSTEM_PLUGIN } from '../files/filesystem-plugin';
import { MobileFileApi } from '../files/mobile-file-api';
import { MobileProjectApi } from '../projects/mobile-project-api';
import { NativeProjectCacheService } from '../projects/native-project-cache-service';
import { MobileVersionApi } from '../settings/mobile-version-api';
import { MemoryCacheApi } from '../testing/memory-cache-api';
import { MemoryFilesystem } from '../testing/memory-filesystem';
import { MigrationService } from './migration-service';
import { provideMigrator } from './migrator';
import { provideMigrations } from './provide-migrations';

const { APP_CACHE, APP_INFO, PROJECT_PREVIEWS_CACHE, SETTINGS } = CacheDomain;
const VERSION = '1.15.2';

/** A device on which the application was updated. */
function createDevice() {
  const filesystem = new MemoryFilesystem();
  const crashReports: boolean[] = [];
  TestBed.configureTestingModule({
    providers: [
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: FILESYSTEM_PLUGIN, useValue: filesystem },
      { provide: FileApi, useExisting: MobileFileApi },
      { provide: ProjectApi, useExisting: MobileProjectApi },
      { provide: VersionApi, useExisting: MobileVersionApi },
      {
        provide: DEVICE_INFO_PLUGIN,
        useValue: { getVersionString: async () => ({ versionString: VERSION }) },
      },
      {
        provide: PlatformInformationService,
        useValue: { isIosNative: () => false, isAndroidNative: () => true },
      },
      {
        provide: SentryService,
        useValue: { setSentryEnabled: async (enabled: boolean) => crashReports.push(enabled) },
      },
    ],
  });
  return { files: filesystem.files, crashReports };
}

async function migrateFrom(dataVersion?: string): Promise<number[]> {
  const cacheApi = TestBed.inject(CacheApi);
  if (dataVersion) await cacheApi.setValue(APP_INFO, VersionApi.APP_DATA_VERSION, dataVersion);
  await TestBed.inject(MobileVersionApi).onAppInit();
  const progress = [];
  for await (const percent of TestBed.inject(MigrationService).migrate()) progress.push(percent);
  return progress;
}

const readCache = (domain: CacheDomain, key: string) =>
  TestBed.inject(CacheApi).getValue(domain, key);

describe('MigrationService', () => {
  const provideSteps = (steps: string[], versions: readonly string[]): void => {
    TestBed.configureTestingModule({
      providers: versions.map((version) =>
        provideMigrator(version, () => async () => {
          steps.push(version);
          if (version === '1.9.0' && steps.length === 2) throw new Error('disk');
        }),
      ),
    });
  };

  it('runs what is newer than the data, oldest first, and forces an update', async () => {
    const steps: string[] = [];
    createDevice();
    provideSteps(steps, ['1.14.0', '1.5.0', '1.6.0', '1.7.0', '1.8.0']);

    expect(await migrateFrom('1.5.0')).toEqual([0, 25, 50, 75]);
    expect(steps).toEqual(['1.6.0', '1.7.0', '1.8.0', '1.14.0']);
    expect(await readCache(APP_INFO, VersionApi.APP_DATA_VERSION)).toBe(VERSION);
    expect(await readCache(APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE)).toBe('true');
    expect(await migrateFrom()).toEqual([]);
  });

  it('begins anew after a failure', async () => {
    const steps: string[] = [];
    createDevice();
    provideSteps(steps, ['1.6.0', '1.9.0']);

    await expect(migrateFrom('1.5.0')).rejects.toThrow('disk');
    expect(await readCache(APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE)).toBeUndefined();
    await migrateFrom();
    expect(steps).toEqual(['1.6.0', '1.9.0', '1.6.0', '1.9.0']);
  });

  it('never takes the new version without owing the update', async () => {
    createDevice();
    const updateVersion = vi.spyOn(TestBed.inject(MobileVersionApi), 'updateAppDataVersion');
    updateVersion.mockRejectedValueOnce(new Error('killed'));

    await expect(migrateFrom('1.5.0')).rejects.toThrow('killed');
    expect(await readCache(APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE)).toBe('true');
  });
});

describe('the data of older releases', () => {
  it('opens a project of the first release, saved and autosaved, beside one that is lost', async () => {
    const { files } = createDevice();
    TestBed.configureTestingModule({ providers: provideMigrations() });
    const stored = {
      id: 'p1',
      pageResources: [
        {
          id: 'photo',
          imageTransform: { zoom: 1.5, mirrorX: true, rotation: 90, offsetX: 4, offsetY: 0 },
        },
        { id: 'text' },
      ],
    };
    files.set('projects/p1.lvproject', JSON.stringify(stored));
    files.set('projects/autosave.lvproject', JSON.stringify({ ...stored, name: 'newer' }));
    const references = TestBed.inject(NativeProjectCacheService);
    await references.saveProjectReference({ id: 'lost', fullPath: 'lost.lvproject' });
    await references.saveProjectReference({ id: 'p1', fullPath: 'p1.lvproject' });
    await references.setAutosaveReference({ id: 'p1', fullPath: 'autosave.lvproject' });

    await migrateFrom('1.1.0');

    const migrated = {
      id: 'p1',
      type: 'book',
      modelVersion: 3,
      contentVersion: 0,
      pageResources: [
        {
          id: 'photo',
          imageTransform: {
            mirrorX: false,
            mirrorY: false,
            rotation: 90,
            offsetX: 4,
            offsetY: 0,
            scaleX: -1.5,
            scaleY: 1.5,
          },
        },
        { id: 'text' },
      ],
    };
    expect(JSON.parse(files.get('projects/p1.lvproject') ?? '')).toEqual(migrated);
    expect(JSON.parse(files.get('projects/autosave.lvproject') ?? '')).toEqual({
      ...migrated,
      name: 'newer',
    });
  });

  it('leaves projects as they are that are newer than the data of their device', async () => {
    const { files } = createDevice();
    TestBed.configureTestingModule({ providers: provideMigrations() });
    const stored = { id: 'p1', type: 'calendar', modelVersion: 20, contentVersion: 4 };
    files.set('projects/p1.lvproject', JSON.stringify(stored));
    const reference = { id: 'p1', fullPath: 'p1.lvproject' };
    await TestBed.inject(NativeProjectCacheService).saveProjectReference(reference);

    await migrateFrom();

    expect(JSON.parse(files.get('projects/p1.lvproject') ?? '')).toEqual(stored);
  });

  it('brings previews up to date once', async () => {
    createDevice();
    TestBed.configureTestingModule({ providers: provideMigrations() });
    const cacheApi = TestBed.inject(CacheApi);
    const old = { productKey: 'book', previewImage: { resource: { id: 'a', structureData: 1 } } };
    const recent = { productInfo: { productKey: 'x' }, designerMode: 'MANUAL' };
    await cacheApi.setValue(PROJECT_PREVIEWS_CACHE, 'damaged', '{');
    await cacheApi.setValue(PROJECT_PREVIEWS_CACHE, 'old', JSON.stringify(old));
    await cacheApi.setValue(PROJECT_PREVIEWS_CACHE, 'recent', JSON.stringify(recent));

    await migrateFrom('1.1.0');

    const previews = await cacheApi.getDomain(PROJECT_PREVIEWS_CACHE);
    const readable = previews.filter(({ key }) => key !== 'damaged');
    expect(readable.map(({ value }) => JSON.parse(value))).toEqual([
      {
        productKey: 'book',
        productInfo: { productKey: 'book' },
        previewImage: { id: 'a' },
        designerMode: 'AUTOMATIC',
      },
      recent,
    ]);
  });

  it('removes the files of the first resource layout, and only those', async () => {
    const { files } = createDevice();
    TestBed.configureTestingModule({ providers: provideMigrations() });
    const cacheApi = TestBed.inject(CacheApi);
    const domain = CacheDomain.STATIC_RESOURCE_VERSION_INFO;
    const resources = [
      { id: 'art/sun', mimeType: 'image/svg+xml' },
      { id: 'gone', mimeType: 'image/png' },
      { id: 'texts', mimeType: 'application/json' },
    ];
    for (const resource of resources) {
      await cacheApi.setValue(domain, resource.id, JSON.stringify(resource));
    }
    await cacheApi.setValue(domain, 'damaged', '{');
    files.set('svg/art__sun.svg', '').set('svg/other.svg', '').set('texts', '');

    await migrateFrom('1.8.0');

    expect([...files.keys()]).toEqual(['svg/other.svg', 'texts']);
    expect(await cacheApi.getDomain(domain)).toEqual([]);
  });

  it.each([
    { device: 'is new', dataVersion: undefined, settings: {}, answers: [] },
    {
      device: 'was asked',
      dataVersion: '1.4.0',
      settings: { [SettingsKey.LAST_TRACKING_PERMISSION_ASKED]: '2026-01-01T00:00:00.000Z' },
      answers: [],
    },
    { device: 'was never asked', dataVersion: '1.4.0', settings: {}, answers: [true] },
    {
      device: 'refused in an old release',
      dataVersion: '1.5.0',
      settings: { [SettingsKey.CRASHLYTICS_ENABLED]: 'false' },
      answers: [false],
    },
  ])('keeps the answer about crash reports of a device that $device', async (device) => {
    const { crashReports } = createDevice();
    TestBed.configureTestingModule({ providers: provideMigrations() });
    for (const [key, value] of Object.entries(device.settings)) {
      await TestBed.inject(CacheApi).setValue(SETTINGS, key, value);
    }

    await migrateFrom(device.dataVersion);

    expect(crashReports).toEqual(device.answers);
    expect(await readCache(SETTINGS, SettingsKey.CRASHLYTICS_ENABLED)).toBeUndefined();
  });
});
