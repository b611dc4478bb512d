import { describe, expect, it } from 'vitest';
import { shareSuccess } from './share-success';

describe('sharing a success', () => {
  it('shares one run between callers and tries again after a failure', async () => {
    let runs = 0;
    const open = shareSuccess(async () => {
      runs++;
      if (runs === 1) throw new Error('The disk is full');
      return `run ${runs}`;
    });

    const failed = await Promise.allSettled([open(), open()]);
    expect(failed.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
    expect(await Promise.all([open(), open()])).toEqual(['run 2', 'run 2']);
    expect(await open()).toBe('run 2');
  });
});
