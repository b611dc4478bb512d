import type { Provider, Type } from '@angular/core';
import { provideRouter } from '@angular/router';
import { CacheDomain } from '@/core/cache-domains';
import { UserSupportFlags } from '@/core/user-support';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import type { ProjectDevice } from './project-device';

const knownHelp = [
  UserSupportFlags.PHOTOBOOK_OVERVIEW_USER_SUPPORT_BLEED,
  UserSupportFlags.CALENDAR_OVERVIEW_USER_SUPPORT_BLEED,
  UserSupportFlags.PHOTOBOOK_OVERVIEW_USER_SUPPORT_SHOWN,
];

/** The device of a customer who has seen the first-time help. All other screens stay empty. */
export async function startWithOverview(
  device: ProjectDevice,
  path: string,
  component: Type<unknown>,
  providers: Provider[] = [],
): Promise<void> {
  for (const help of knownHelp) await device.cache.setValue(CacheDomain.APP_INFO, help, 'true');
  const overview = { path: '', pathMatch: 'full', component } as const;
  const elsewhere = { path: '**', children: [] };
  await device.start(provideRouter([{ path, providers, children: [overview, elsewhere] }]), {
    provide: ImageProviders,
    useClass: DrawnPhotos,
    multi: true,
  });
}
