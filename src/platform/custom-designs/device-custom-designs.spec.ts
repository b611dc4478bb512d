import { TestBed } from '@angular/core/testing';
import { FileApi } from '@/core/platform-services/file-api';
import { FILESYSTEM_PLUGIN } from '../files/filesystem-plugin';
import { MobileFileApi } from '../files/mobile-file-api';
import { MemoryFilesystem } from '../testing/memory-filesystem';
import { DeviceCustomDesigns } from './device-custom-designs';

it('designs survive a restart with their pictures, and damaged ones hide no others', async () => {
  const filesystem = new MemoryFilesystem();
  const providers = [
    { provide: FILESYSTEM_PLUGIN, useValue: filesystem },
    { provide: FileApi, useExisting: MobileFileApi },
  ];
  const start = () => {
    TestBed.resetTestingModule().configureTestingModule({ providers });
    return TestBed.inject(DeviceCustomDesigns);
  };
  const container = { modelVersion: 3, clientVersion: '1.15.2', designs: [{ id: 'page' }] };
  const picture = { dataURL: 'data:image/webp;base64,UklGRg==', width: 1, height: 1 };
  const screenshots = new Map([['0.webp', { ...picture, mimeType: 'image/webp' }]]);
  const { path } = await start().saveCustomDesign(container, screenshots, 'BOOK-page');
  filesystem.files.set('custom-designs/damaged.json', '{');

  const designs = start();
  const stored = await designs.loadCustomDesignsFromFolder();
  expect(stored).toEqual([{ path, customDesignContainer: container }]);
  const preview = { customDesignPath: path, previewFileName: '0.webp' };
  expect(await designs.getCustomDesignPreview(preview)).toBe('UklGRg==');

  await designs.deleteCustomDesignFromPath(path);
  expect([...filesystem.files.keys()]).toEqual(['custom-designs/damaged.json']);
});
