import { inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { basePath, setBasePath } from '@/core/base-path';
import { CompletablePromise } from '@/core/async/promises';
import { sleep } from '@/core/async/timing';
import { getRootLogger } from '@/core/logger/logger';
import { InitializationApi } from '@/core/platform-services/initialization-api';
import { TenantApi, type TenantAndStage } from '@/core/platform-services/tenant-api';
import { appLocale, appTenant } from '@/core/tenant';
import { DesignerAppInitService } from './designer-app-init-service';
import { DesignerOnAppInit, provideOnAppInit } from './designer-on-app-init';
import { NativeAppInitService } from './native-app-init-service';

describe('DesignerAppInitService', () => {
  const started: string[] = [];
  beforeEach(() => started.splice(0));

  function hook(name: string, priority?: number) {
    const finished = new CompletablePromise<void>();
    const onAppInit = () => {
      started.push(name);
      return finished;
    };
    return {
      finished,
      provider: { provide: DesignerOnAppInit, useValue: { priority, onAppInit } },
    };
  }

  it('starts a group together once the one above has finished', async () => {
    const [usual, first, middle, alsoFirst, zero] = [
      hook('usual'),
      hook('first', 10000),
      hook('middle', 5),
      hook('also first', 10000),
      hook('zero', 0),
    ];
    const hooks = [usual, first, middle, alsoFirst, zero];
    TestBed.configureTestingModule({
      providers: hooks.map(({ provider }) => ({ ...provider, multi: true })),
    });
    const done = TestBed.inject(DesignerAppInitService).init();
    expect(started).toEqual(['first', 'also first']);
    first.finished.resolve();
    await sleep(0);
    expect(started).toHaveLength(2);
    for (const { finished } of hooks) finished.resolve();
    await done;
    expect(started).toEqual(['first', 'also first', 'middle', 'usual', 'zero']);
  });

  it('ends with the first failure, whoever is still at work', async () => {
    const error = vi.spyOn(getRootLogger(), 'error').mockImplementation(() => undefined);
    const [failing, working, later] = [hook('failing', 1), hook('working', 1), hook('later')];
    TestBed.configureTestingModule({
      providers: [failing, working, later].map(({ provider }) => ({ ...provider, multi: true })),
    });
    const done = TestBed.inject(DesignerAppInitService).init();
    const reason = new Error('no room');
    failing.finished.reject(reason);
    await expect(done).rejects.toBe(reason);
    expect(started).toEqual(['failing', 'working']);
    expect(error).toHaveBeenCalledExactlyOnceWith(
      expect.any(DesignerAppInitService),
      'Errors during app initialization',
      reason,
    );
    error.mockRestore();
  });
});

/** Notes what a service finds that is made by the start. */
@Injectable({ providedIn: 'root' })
class Witness implements DesignerOnAppInit {
  readonly found = [inject(appTenant)(), inject(appLocale)(), inject(basePath)];

  async onAppInit(): Promise<void> {}
}

describe('NativeAppInitService', () => {
  const page = document.documentElement;
  const languageBefore = page.lang;
  afterEach(() => {
    page.lang = languageBefore;
    setBasePath('');
  });

  it.each<[string, TenantAndStage | undefined, string[], string]>([
    [
      'the chosen country',
      { tenant: 'CZ', stage: 'local', basePath: 'http://shop' },
      ['CZ', 'cs_CZ', 'http://shop'],
      'cs-CZ',
    ],
    ['no country', undefined, ['', '', ''], 'de-AT'],
  ])('makes the hooks for %s', async (_what, tenant, found, language) => {
    page.lang = 'de-AT';
    TestBed.configureTestingModule({
      providers: [
        { provide: InitializationApi, useValue: { waitUntilReady: async () => undefined } },
        { provide: TenantApi, useValue: { getTenant: async () => tenant } },
        provideOnAppInit(Witness),
      ],
    });
    await TestBed.inject(NativeAppInitService).init();
    expect(TestBed.inject(Witness).found).toEqual(found);
    expect(page.lang).toBe(language);
  });
});
