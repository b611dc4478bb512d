import { Mutex } from 'es-toolkit';
import { randomBytes, randomUUID } from 'node:crypto';
import type { Readable } from 'node:stream';
import type { Customer } from '../customers/customers.ts';
import { notFound, ShopError } from '../server/errors.ts';
import type { TenantShop } from '../shop.ts';
import type { StoredPhoto } from './photo-files.ts';
import { baseIdOf } from './project-model.ts';
import type { Projects } from './projects.ts';

interface UploadRow {
  readonly id: string;
  readonly project_id: string;
  readonly resource_id: string;
  readonly fingerprint: string;
  readonly is_preview: number;
  readonly size: number;
  readonly expires_at: number;
  readonly confirmed: number;
}

const hour = 3_600_000;
const addressLife = 12 * hour;
const largestUpload = 256 * 1024 * 1024;

/** An upload address is a random name that takes exactly one picture of the announced size. */
export class Uploads {
  readonly #tenant: TenantShop;
  readonly #turns = new Map<string, Mutex>();

  constructor(tenant: TenantShop) {
    this.#tenant = tenant;
  }

  /** Only what the shop just called missing for the project can be uploaded. */
  addressFor(customer: Customer, projectId: string, resourceId: string, size: number): string {
    const missing = this.#database.get<{ fingerprint: string }>`
      select fingerprint from missing_resources
      where project_id = ${projectId} and resource_id = ${resourceId}`;
    if (!missing) throw notFound('projectResource');
    const { fingerprint } = missing;
    return this.#announce(customer, { projectId, resourceId, fingerprint, size, isPreview: false });
  }

  previewAddressFor(customer: Customer, projectId: string, size: number) {
    const resourceId = randomUUID();
    const upload = { projectId, resourceId, fingerprint: '', size, isPreview: true };
    return { url: this.#announce(customer, upload), resourceId };
  }

  async receive(id: string, content: Readable): Promise<void> {
    const upload = this.#database.get<UploadRow>`select * from uploads where id = ${id}`;
    const isOpen = upload && upload.confirmed === 0 && upload.expires_at > Date.now();
    if (!isOpen) throw new ShopError(403, 'upload.expired');
    if (this.#tenant.shop.switches.invalidPhotoSize) {
      throw new ShopError(400, 'projectResource.invalidSize', 'Switched on by the control page.');
    }
    await this.#tenant.shop.photoFiles.receive(id, content, upload.size);
    this.#database.run`update uploads set received = 1 where id = ${id}`;
  }

  /** Confirming again, after an answer was lost on its way or before it came, changes nothing. */
  async confirm(customer: Customer, projects: Projects, resourceId: string): Promise<void> {
    const name = `${customer.id} ${resourceId}`;
    const turn = this.#turns.get(name) ?? new Mutex();
    this.#turns.set(name, turn);
    await turn.acquire();
    try {
      await this.#store(customer, projects, resourceId);
    } finally {
      turn.release();
      if (!turn.isLocked) this.#turns.delete(name);
    }
  }

  /** Another order may have sent the same resource with other words, and asks as if it were alone. */
  async #store(customer: Customer, projects: Projects, resourceId: string): Promise<void> {
    const received = this.#database.all<UploadRow>`
      select * from uploads
      where customer_id = ${customer.id} and resource_id = ${resourceId}
        and received = 1 and confirmed = 0
      order by expires_at`;
    if (received.length === 0) return this.#requireConfirmed(customer, resourceId);
    for (const upload of received) await this.#confirm(customer, projects, upload);
  }

  /** The file stays until its picture is written down: killed before, the shop begins anew. */
  async #confirm(customer: Customer, projects: Projects, upload: UploadRow): Promise<void> {
    const photo = await this.#keepPicture(customer, upload);
    this.#database.transaction(() => {
      if (upload.is_preview === 1) projects.setPreview(upload.project_id, photo.file);
      else this.#writeDown(customer, upload, photo);
      this.#database.run`update uploads set confirmed = 1 where id = ${upload.id}`;
    });
    await this.#tenant.shop.photoFiles.forgetUpload(upload.id);
  }

  /** After a refusal nothing counts as sent, or an earlier picture would be taken for this one. */
  async #keepPicture(customer: Customer, upload: UploadRow): Promise<StoredPhoto> {
    const { photoFiles } = this.#tenant.shop;
    try {
      return await photoFiles.keep(upload.id);
    } catch (error) {
      if (!(error instanceof ShopError)) throw error;
      this.#database.run`
        update uploads set received = 0, confirmed = 0
        where customer_id = ${customer.id} and resource_id = ${upload.resource_id}`;
      await photoFiles.forgetUpload(upload.id);
      throw error;
    }
  }

  /** An order asks for a smaller photo than a project that is saved at the same time. */
  #writeDown(customer: Customer, upload: UploadRow, { file, width, height }: StoredPhoto): void {
    this.#database.run`
      insert into photos values (${customer.id}, ${baseIdOf(upload.resource_id)},
        ${upload.fingerprint}, ${width}, ${height}, ${file})
      on conflict do update set width = excluded.width, height = excluded.height, file = excluded.file
        where excluded.width * excluded.height >= width * height`;
  }

  #requireConfirmed(customer: Customer, resourceId: string): void {
    const newest = this.#database.get<UploadRow>`
      select * from uploads
      where customer_id = ${customer.id} and resource_id = ${resourceId}
      order by expires_at desc`;
    if (newest?.confirmed !== 1) throw notFound('upload');
  }

  #announce(
    customer: Customer,
    upload: {
      readonly projectId: string;
      readonly resourceId: string;
      readonly fingerprint: string;
      readonly size: number;
      readonly isPreview: boolean;
    },
  ): string {
    const { projectId, resourceId, fingerprint, size, isPreview } = upload;
    if (size > largestUpload) throw new ShopError(400, 'projectResource.invalidSize');
    const id = randomBytes(24).toString('base64url');
    this.#database.run`
      insert into uploads values (${id}, ${customer.id}, ${projectId}, ${resourceId},
        ${fingerprint}, ${Number(isPreview)}, ${size}, 0, ${Date.now() + addressLife}, 0)`;
    return `${this.#tenant.basePath}/uploads/${id}`;
  }

  get #database() {
    return this.#tenant.shop.database;
  }
}
