import { TestBed } from '@angular/core/testing';
import { FILESYSTEM_PLUGIN } from '../files/filesystem-plugin';
import { MemoryFilesystem } from '../testing/memory-filesystem';
import { MobileSettingsApi } from './mobile-settings-api';
import { MobileTenantApi } from './mobile-tenant-api';

const slovakia = { tenant: 'SK', stage: 'local', basePath: 'http://localhost:4504' };

describe('MobileTenantApi', () => {
  const filesystem = new MemoryFilesystem();

  const startApplication = (): MobileTenantApi => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [{ provide: FILESYSTEM_PLUGIN, useValue: filesystem }],
    });
    return TestBed.inject(MobileTenantApi);
  };

  it('keeps the chosen country over restarts, until it is given up', async () => {
    expect(await startApplication().getTenant()).toBeUndefined();
    await startApplication().setTenant(slovakia);

    const running = startApplication();
    expect(await running.getTenant()).toEqual(slovakia);
    await running.clearTenant();
    expect(await running.getTenant()).toEqual(slovakia);

    expect(await startApplication().getTenant()).toBeUndefined();
    expect(JSON.parse(filesystem.files.get('preferences.json') ?? '')).toEqual({
      projectSaveDir: 'projects/',
      photoDirectories: [],
    });
  });

  it('keeps the chosen country when the storage fails for a moment', async () => {
    await startApplication().setTenant(slovakia);
    const read = vi.spyOn(filesystem, 'readFile').mockRejectedValue(new Error('locked'));
    const stat = vi.spyOn(filesystem, 'stat').mockRejectedValue(new Error('locked'));
    await expect(startApplication().getTenant()).rejects.toThrow('locked');
    read.mockRestore();
    stat.mockRestore();

    expect(await startApplication().getTenant()).toEqual(slovakia);
    await startApplication().clearTenant();
  });

  it.each(['', '{"projectSa', '{"tenantAndStage":"SK"}'])(
    'starts anew from damaged settings and keeps them: %s',
    async (damaged) => {
      filesystem.files.set('preferences.json', damaged);

      expect(await startApplication().getTenant()).toBeUndefined();
      expect(TestBed.inject(MobileSettingsApi).hasLostSettings).toBe(true);
      expect(filesystem.files.get('preferences.damaged.json')).toBe(damaged);

      expect(await startApplication().getTenant()).toBeUndefined();
      expect(TestBed.inject(MobileSettingsApi).hasLostSettings).toBe(false);
    },
  );

  it('offers the countries that the device lists, and no others', async () => {
    filesystem.files.set('tenants.json', JSON.stringify({ tenants: [slovakia] }));
    expect(await startApplication().getAvailableTenants()).toEqual([slovakia]);

    filesystem.files.set('tenants.json', JSON.stringify({ tenants: [{ tenant: 'SK' }] }));
    await expect(startApplication().getAvailableTenants()).rejects.toThrow('stage');
  });
});
