import type { Customer } from '../customers/customers.ts';
import type { Database } from '../storage/database.ts';
import type { StoredPhoto } from './photo-files.ts';
import { baseIdOf } from './project-model.ts';

interface UploadedPhoto extends StoredPhoto {
  readonly fingerprint: string;
}

/** Copies of a photo share one upload. */
export const findPhoto = (
  database: Database,
  customer: Customer,
  photoId: string,
): UploadedPhoto | undefined =>
  database.get<UploadedPhoto>`
    select file, width, height, fingerprint from photos
    where customer_id = ${customer.id} and base_id = ${baseIdOf(photoId)}`;
