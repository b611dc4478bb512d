import { TestBed } from '@angular/core/testing';
import sqlite3InitModule, { type Database } from '@sqlite.org/sqlite-wasm';
import { CacheDomain } from '@/core/cache-domains';
import { isNoDiskSpaceException } from '@/core/errors';
import { MobileCacheApi } from './mobile-cache-api';
import { SQLITE_PLUGIN, type SqlitePlugin } from './sqlite-plugin';

const { APP_INFO, SETTINGS } = CacheDomain;

/** The plug-in's part, played by a database in memory. */
function pluginOf(database: Database): SqlitePlugin {
  const run = (sql: string, bind: readonly string[]) => {
    try {
      return database.exec({ sql, bind: [...bind], rowMode: 'object', returnValue: 'resultRows' });
    } catch (error) {
      throw String(error).includes('no such table') ? { code: 'TABLE_MISSING' } : error;
    }
  };
  return {
    closeConnection: () => Promise.reject(new Error('no connection')),
    createConnection: async () => undefined,
    open: async () => undefined,
    query: async ({ statement, values }) => ({
      values: run(statement, values) as Record<string, string | null>[],
    }),
    executeSet: async ({ set }) => set.map(({ statement, values }) => run(statement, values)),
  };
}

describe('MobileCacheApi', () => {
  let database: Database;
  let cacheApi: MobileCacheApi;

  beforeEach(async () => {
    const { oo1 } = await sqlite3InitModule();
    database = new oo1.DB(':memory:');
    TestBed.configureTestingModule({
      providers: [{ provide: SQLITE_PLUGIN, useValue: pluginOf(database) }],
    });
    cacheApi = TestBed.inject(MobileCacheApi);
    await cacheApi.onAppInit();
  });

  it('keeps one value for each key of a domain, over a restart', async () => {
    await cacheApi.setValue(SETTINGS, 'key', 'first');
    await cacheApi.setValue(SETTINGS, 'key', 'second');
    await cacheApi.setValue(APP_INFO, 'key', 'other');
    await cacheApi.onAppInit();

    expect(await cacheApi.getDomain(SETTINGS)).toEqual([{ key: 'key', value: 'second' }]);
    expect(await cacheApi.getValue(APP_INFO, 'key')).toBe('other');
  });

  it('tells an empty text from no value', async () => {
    await cacheApi.setValue(SETTINGS, 'empty', '');
    database.exec(`INSERT INTO SETTINGS VALUES ('none', NULL)`);

    expect(await cacheApi.getValue(SETTINGS, 'empty')).toBe('');
    expect(await cacheApi.getValue(SETTINGS, 'none')).toBeUndefined();
    expect(await cacheApi.getValue(SETTINGS, 'never written')).toBeUndefined();
    expect(await cacheApi.getDomain(SETTINGS)).toEqual([{ key: 'empty', value: '' }]);
  });

  it('clears a value or a whole domain, and nothing else', async () => {
    for (const key of ['a', 'b']) await cacheApi.setValue(SETTINGS, key, key);
    await cacheApi.setValue(APP_INFO, 'a', 'stays');

    await cacheApi.clearValue(SETTINGS, 'a');
    expect(await cacheApi.getDomain(SETTINGS)).toEqual([{ key: 'b', value: 'b' }]);
    await cacheApi.clearDomain(SETTINGS);
    expect(await cacheApi.getDomain(SETTINGS)).toEqual([]);
    expect(await cacheApi.getValue(APP_INFO, 'a')).toBe('stays');
  });

  it('goes on with empty tables when the customer has deleted the old ones', async () => {
    await cacheApi.setValue(SETTINGS, 'key', 'old');
    database.exec('DROP TABLE SETTINGS; DROP TABLE APP_INFO');

    expect(await cacheApi.getValue(SETTINGS, 'key')).toBeUndefined();
    database.exec('DROP TABLE SETTINGS');
    await cacheApi.setValue(SETTINGS, 'key', 'new');
    expect(await cacheApi.getValue(SETTINGS, 'key')).toBe('new');
  });

  it('tells of a full disk in the way its callers wait for', async () => {
    vi.spyOn(TestBed.inject(SQLITE_PLUGIN), 'executeSet').mockRejectedValue({
      code: 'NO_DISK_SPACE',
      message: 'disk is full',
    });

    await expect(cacheApi.setValue(SETTINGS, 'key', 'value')).rejects.toSatisfy(
      isNoDiskSpaceException,
    );
  });
});
