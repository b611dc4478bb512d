import { TestBed } from '@angular/core/testing';
import { AppVersion } from '@/core/app-version';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { MobileVersionApi } from '../settings/mobile-version-api';
import { APPLICATION_BUILDS_PLUGIN } from './application-builds-plugin';
import { BuildTakeover } from './build-takeover';
import { ShopCheck } from './shop-check';

function prepare(hasEarlier: boolean, isShopThere: boolean) {
  const steps: string[] = [];
  const note = (step: string) => async () => void steps.push(step);
  const builds = {
    hasEarlier: async () => ({ hasEarlier }),
    use: note('use'),
    returnToEarlier: note('return'),
  };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(APPLICATION_BUILDS_PLUGIN, builds),
      provide(ShopCheck, {
        isShopThere: async () => {
          steps.push('ask');
          return isShopThere;
        },
      }),
      provide(MobileVersionApi, { appVersion: new AppVersion('1.16.0') }),
      provide(AppInfoApi, { refreshApp: () => void steps.push('restart') }),
    ],
  });
  return { steps, takeover: TestBed.inject(BuildTakeover) };
}

it.each([
  { hasEarlier: true, isShopThere: true, expected: ['ask', 'use'] },
  { hasEarlier: false, isShopThere: false, expected: ['use'] },
])('takes over: %o', async ({ hasEarlier, isShopThere, expected }) => {
  const { steps, takeover } = prepare(hasEarlier, isShopThere);
  await takeover.takeOverWithShop();
  expect(steps).toEqual(expected);
});

it('starts the build before when the shop is away, and lets nothing change the data', async () => {
  const { steps, takeover } = prepare(true, false);
  const onTakenOver = vi.fn();
  void takeover.takeOverWithShop().then(onTakenOver);
  await vi.waitFor(() => expect(steps).toEqual(['ask', 'return', 'restart']));
  expect(onTakenOver).not.toHaveBeenCalled();
});
