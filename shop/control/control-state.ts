import { pick } from 'es-toolkit';
import { readBundles } from '../resources/bundle-info.ts';
import type { TenantShop } from '../shop.ts';
import { largeResourceId } from './control-actions.ts';
import type { Switches } from './switches.ts';

export interface ControlState {
  readonly switches: Switches;
  readonly hasLargeUpdate: boolean;
  readonly products: readonly {
    readonly key: string;
    readonly status: string;
    readonly allowedFeatures: readonly string[];
  }[];
  readonly bundles: readonly {
    readonly id: string;
    readonly assetFileName: string;
    readonly type: string;
    readonly status: string;
  }[];
  readonly projects: readonly {
    readonly id: string;
    readonly tenant: string;
    readonly name: string;
    readonly contentVersion: number;
    readonly customer: string;
  }[];
}

const newestProjects = 50;

export function controlState({ shop, catalogue }: TenantShop): ControlState {
  const { database, switches } = shop;
  return {
    switches,
    hasLargeUpdate: Boolean(
      database.get`select id from resources where id = ${largeResourceId} limit 1`,
    ),
    products: shop.isOpen
      ? catalogue.selection.products.map((product) =>
          pick(product, ['key', 'status', 'allowedFeatures']),
        )
      : [],
    bundles: readBundles(database).map(({ id, assetFileName, type, status }) => ({
      id,
      assetFileName,
      type,
      status: switches.bundles[id] ?? status,
    })),
    projects: database.all<ControlState['projects'][number]>`
      select projects.id, tenant, name, content_version as contentVersion,
        first_name as customer
      from projects join customers on customers.id = customer_id
      where place = 'cloud' and content_version > 0
      order by last_modified desc limit ${newestProjects}`,
  };
}
