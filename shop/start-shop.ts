import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { seed } from './seeding/seed.ts';
import { tenantList, tenantServer } from './server/tenant-server.ts';
import { tenantPort, type ShopSettings } from './settings.ts';
import { Shop, tenantShop } from './shop.ts';
import { tenants } from './tenants.ts';

export interface RunningShop {
  readonly shop: Shop;
  readonly addresses: readonly string[];
  readonly close: () => Promise<void>;
}

/** Answers when the content is complete; the ports listen earlier and say so until then. */
export async function startShop(settings: ShopSettings): Promise<RunningShop> {
  const shop = new Shop(settings);
  const origins = tenants.map(({ tenant }) => tenantShop(shop, tenant));
  const servers = origins.map((origin) => ({ origin, server: tenantServer(origin) }));
  const close = async () => {
    await Promise.all(servers.map(({ server }) => server.close()));
    shop.close();
  };
  try {
    await Promise.all(
      servers.map(({ origin, server }) =>
        server.listen({ host: settings.host, port: tenantPort(settings, origin.info.tenant) }),
      ),
    );
    forgetOldUploads(shop);
    writeFileSync(join(settings.dataFolder, 'tenants.json'), JSON.stringify(tenantList({ shop })));
    await seed(shop.database, settings);
  } catch (error) {
    await close();
    throw error;
  }
  shop.isOpen = true;
  return { shop, addresses: origins.map(({ basePath }) => basePath), close };
}

/** Pictures that were sent but can no longer be confirmed. */
function forgetOldUploads({ database, photoFiles }: Shop): void {
  database.run`delete from uploads where expires_at <= ${Date.now()}`;
  const open = database.all<{ id: string }>`select id from uploads where confirmed = 0`;
  photoFiles.keepUploads(new Set(open.map(({ id }) => id)));
}
