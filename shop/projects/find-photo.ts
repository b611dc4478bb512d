import type { Customer } from '../customers/customers.ts';
import type { Database } from '../storage/database.ts';
import type { StoredPhoto } from './photo-files.ts';
import { baseIdOf } from './project-model.ts';

/**
 * Copies of a photo share one upload. A rendered picture has one for each content, named by its
 * fingerprint, so that an earlier order keeps its own.
 */
export const findPhoto = (
  database: Database,
  customer: Customer,
  resourceId: string,
  fingerprint = '',
): StoredPhoto | undefined =>
  database.get<StoredPhoto>`
    select file, width, height from photos
    where customer_id = ${customer.id} and base_id = ${baseIdOf(resourceId)}
      and fingerprint = ${fingerprint}`;
