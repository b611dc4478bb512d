import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import { AppVersion } from '@/core/app-version';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { FontFiles } from './font-files';
import { FontLoadingService } from './font-loading-service';
import { FontMetadataPersistor, parseFontsMetadata } from './font-metadata-persistor';
import { FontMetadataQuery } from './font-metadata-query';
import { ShownFonts } from './shown-fonts';

const font = (id: string, name: string) => ({
  id,
  name,
  enabled: true,
  boldEnabled: true,
  italicEnabled: false,
  raisedPrintEnabled: false,
});

const METADATA = {
  fonts: [font('lv-Roboto', 'Zeta'), font('lv-Lora', 'Alpha')],
  defaultFont: 'lv-Roboto',
};

const fontOfComputer = (name: string, file: string) => ({
  name,
  bold: true,
  italic: false,
  preferredLineHeight: '1.4',
  fontPaths: [{ fontPath: `assets\\style-fonts\\${file}` }],
});

describe('fonts', () => {
  const getLatestResource = vi.fn();
  const openDialog = vi.fn();
  let persistor: FontMetadataPersistor;
  let query: FontMetadataQuery;
  const names = () => query.fonts().map(({ name }) => name);

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: HttpClient, useValue: {} },
        { provide: VersionedResourcesService, useValue: { getLatestResource } },
        { provide: PortalService, useValue: { openDialog } },
        { provide: VersionApi, useValue: { appVersion: new AppVersion('1.0.0') } },
        { provide: PlatformInformationService, useValue: { isDesktopNative: () => false } },
      ],
    });
    persistor = TestBed.inject(FontMetadataPersistor);
    query = TestBed.inject(FontMetadataQuery);
  });

  afterEach(() => document.fonts.clear());

  it('are offered by name and fetched only when a text needs them', async () => {
    await persistor.setFontsMetadata(METADATA, []);
    await query.waitForLoadingToFinish();

    expect(names()).toEqual(['Alpha', 'Zeta']);
    expect(query.defaultFontMetadata()).toMatchObject({ name: 'Zeta', preferredLineHeight: '1.2' });
    const statusesOf = (id: string) =>
      new Set([...document.fonts].filter(({ family }) => family === id).map((face) => face.status));
    expect(statusesOf('lv-Lora')).toEqual(new Set(['unloaded']));

    const fonts = TestBed.inject(FontLoadingService);
    await fonts.load({ families: ['lv-Lora'], hasBold: true, hasItalic: true });
    expect(statusesOf('lv-Lora')).toEqual(new Set(['loaded']));
    expect(statusesOf('lv-Roboto')).toEqual(new Set(['unloaded']));
  });

  it('fail aloud when they are lost on the way, and come later by themselves', async () => {
    await persistor.setFontsMetadata(METADATA, []);
    const lost = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'));
    const fonts = TestBed.inject(FontLoadingService);
    const wanted = { families: ['lv-Lora'] };
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    try {
      const loaded = expect(fonts.load(wanted)).rejects.toMatchObject({ status: 0 });
      await vi.advanceTimersByTimeAsync(2000);
      await loaded;

      lost.mockRestore();
      const { arrivals } = TestBed.inject(FontFiles);
      await vi.advanceTimersByTimeAsync(5000);
      await expect.poll(arrivals).toBe(1);
      await fonts.load(wanted);
    } finally {
      vi.useRealTimers();
    }
    expect(document.fonts.check('10px lv-Lora')).toBe(true);
  });

  it('are asked for where the browser loads them and draws in another one', async () => {
    const { fonts } = document;
    const withheld: FontFace[] = [];
    const add = vi.spyOn(fonts, 'add').mockImplementation((face) => {
      withheld.push(face);
      return fonts;
    });
    await persistor.setFontsMetadata(METADATA, []);
    const shownFonts = TestBed.inject(ShownFonts);

    openDialog.mockResolvedValueOnce(DialogResult.Cancel);
    await expect(shownFonts.require()).resolves.toBe(false);
    openDialog.mockImplementationOnce(async () => {
      add.mockRestore();
      for (const face of withheld) fonts.add(face);
      return DialogResult.Confirm;
    });
    await expect(shownFonts.require()).resolves.toBe(true);
    expect(openDialog).toHaveBeenCalledTimes(2);
  });

  it('of the computer join them where they can be read, and stay when the shop changes its own', async () => {
    await persistor.setFontsMetadata(METADATA, [
      fontOfComputer('Mine', 'Allura-Regular.ttf'),
      fontOfComputer('Broken', 'missing.ttf'),
      fontOfComputer('Alpha', 'Allura-Regular.ttf'),
    ]);
    expect(names()).toEqual(['Alpha', 'Mine', 'Zeta']);

    getLatestResource.mockResolvedValue({ ...METADATA, fonts: [font('lv-Lora', 'Omega')] });
    const update = persistor.updateFontsMetadata();
    expect(names()).toEqual(['Alpha', 'Mine', 'Zeta']);
    await update;
    expect(names()).toEqual(['Mine', 'Omega']);
    expect(query.defaultFontMetadata().name).toBe('Omega');
  });

  it('do without one that cannot be read, as no start ends without the others', () => {
    const fonts = [{ id: 'lv-Lora' }, ...METADATA.fonts];
    expect(parseFontsMetadata({ ...METADATA, fonts })).toEqual(METADATA);
  });
});
