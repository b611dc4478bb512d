import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import { VersionApi } from '@/core/app-version';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { FontMetadataPersistor } from './font-metadata-persistor';
import { FontMetadataQuery } from './font-metadata-query';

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

it('offers fonts by name and registers them without fetching a file', async () => {
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpClient, useValue: {} },
      { provide: VersionedResourcesService, useValue: {} },
      { provide: VersionApi, useValue: {} },
      { provide: PlatformInformationService, useValue: { isDesktopNative: () => false } },
    ],
  });
  const query = TestBed.inject(FontMetadataQuery);
  await TestBed.inject(FontMetadataPersistor).setFontsMetadata(METADATA, []);
  await query.waitForLoadingToFinish();

  expect(query.fonts().map(({ name }) => name)).toEqual(['Alpha', 'Zeta']);
  expect(query.defaultFontMetadata()).toMatchObject({ name: 'Zeta', preferredLineHeight: '1.2' });
  const faces = [...document.fonts].filter(({ family }) => /lv-(Roboto|Lora)$/.test(family));
  expect(faces.map(({ status }) => status)).toEqual(Array(8).fill('unloaded'));
  for (const face of faces) document.fonts.delete(face);
});
