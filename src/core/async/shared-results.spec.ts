import { SharedResults } from './shared-results';

it('creates once for each key, and again what failed or was forgotten', async () => {
  const results = new SharedResults<string>(2);
  const create = vi.fn((key: string) => Promise.resolve(key));
  const get = (key: string) => results.get(key, () => create(key));
  create.mockRejectedValueOnce(new Error('The network is gone'));
  await expect(Promise.all([get('a'), get('a')])).rejects.toThrow('The network is gone');
  for (const key of ['a', 'b', 'a', 'c', 'b', 'a']) expect(await get(key)).toBe(key);
  expect(create.mock.calls.flat()).toEqual(['a', 'a', 'b', 'c', 'a']);
});
