import { closeDatabases, executeSet, openDatabases, queryDatabase } from './database';

describe('device databases', () => {
  beforeAll(() => openDatabases());
  afterAll(() => closeDatabases());

  it('works', async () => {
    await queryDatabase(
      'designer',
      'CREATE TABLE IF NOT EXISTS T (entry_key TEXT NOT NULL, entry_value TEXT, PRIMARY KEY (entry_key))',
    );
    await executeSet('designer', [{ statement: 'INSERT INTO T VALUES (?, ?)', values: ['a', ''] }]);
    expect(await queryDatabase('designer', 'SELECT * FROM T')).toEqual([
      { entry_key: 'a', entry_value: '' },
    ]);
  });
});
