import { shareSuccess } from '@/core/async/share-success';
import { DeviceErrorCode, hasErrorCode } from '../errors';

/**
 * Runs work on tables that the first call creates. They are created once more when they have gone,
 * because a damaged database had to be replaced.
 */
export function withTables(create: () => Promise<unknown>) {
  let tables = shareSuccess(create);
  return async <Answer>(work: () => Promise<Answer>): Promise<Answer> => {
    const present = tables;
    try {
      await present();
      return await work();
    } catch (error) {
      if (!hasErrorCode(error, DeviceErrorCode.TableMissing)) throw error;
      if (tables === present) tables = shareSuccess(create);
      await tables();
      return work();
    }
  };
}
