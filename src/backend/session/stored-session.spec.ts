import { TestBed } from '@angular/core/testing';
import { CacheDomain, UserCacheKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { CREDENTIAL_KEY_PLUGIN, StoredSession } from './stored-session';

const base64 = (...bytes: readonly number[]) => btoa(String.fromCharCode(...bytes));
const sealed = base64(200, 7, 130, 66);
const { USER_DATA_CACHE } = CacheDomain;

function start() {
  TestBed.configureTestingModule({
    providers: [
      { provide: CacheApi, useClass: MemoryCacheApi },
      {
        provide: CREDENTIAL_KEY_PLUGIN,
        useValue: {
          encrypt: async () => ({ data: sealed }),
          decrypt: async ({ data }: { data: string }) => {
            if (data !== sealed) throw new Error('not ours');
            return { text: 'session-1' };
          },
        },
      },
    ],
  });
  return { storedSession: TestBed.inject(StoredSession), cacheApi: TestBed.inject(CacheApi) };
}

it('keeps the session without showing its id', async () => {
  const { storedSession, cacheApi } = start();
  await storedSession.write({ name: 'sid', id: 'session-1' });
  expect(JSON.stringify(await cacheApi.getDomain(USER_DATA_CACHE))).not.toMatch(
    /session-1|c2Vzc2lvbi0x/,
  );
  await expect(storedSession.read()).resolves.toEqual({ name: 'sid', id: 'session-1' });
});

it.each([
  ['the form of early releases', btoa('session-1'), 'session-1'],
  ['what another device encrypted', base64(200, 8, 131, 67), undefined],
  ['what is not even encoded', 'ö', undefined],
])('reads %s', async (_, id, expected) => {
  const { storedSession, cacheApi } = start();
  const stored = JSON.stringify({ name: 'sid', id });
  await cacheApi.setValue(USER_DATA_CACHE, UserCacheKey.SESSION_CACHE_KEY, stored);
  expect((await storedSession.read())?.id).toBe(expected);
});
