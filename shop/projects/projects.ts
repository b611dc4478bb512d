import { createHash, randomUUID } from 'node:crypto';
import type { Customer } from '../customers/customers.ts';
import { notFound, ShopError } from '../server/errors.ts';
import type { TenantShop } from '../shop.ts';
import { findPhoto } from './find-photo.ts';
import type { ProjectModel, ProjectPlace } from './project-model.ts';
import { nameOfCopy, shortened } from './project-names.ts';
import { titlePhotoOf } from './title-photo.ts';

export interface CloudProjectInfo {
  readonly id: string;
  readonly name: string;
  readonly productKey: string;
  readonly designerMode: string;
  readonly lastModifiedDate: string;
  readonly expirationDate: string;
  readonly previewUrl?: string;
}

interface ProjectRow {
  readonly id: string;
  readonly name: string;
  readonly product_key: string;
  readonly designer_mode: string;
  readonly content_version: number;
  readonly last_modified: number;
  readonly expires_at: number;
  readonly preview_file: string | null;
}

const day = 86_400_000;
const storagePeriod = 180 * day;
const previewEdge = 800;

/** One customer's projects at one tenant; those of anyone else do not exist here. */
export class Projects {
  readonly #tenant: TenantShop;
  readonly #customer: Customer;

  constructor(tenant: TenantShop, customer: Customer) {
    this.#tenant = tenant;
    this.#customer = customer;
  }

  /** A project that was created but never saved is no project yet. */
  list(): CloudProjectInfo[] {
    const rows = this.#database.all<ProjectRow>`
      select id, name, product_key, designer_mode, content_version, last_modified, expires_at,
        preview_file
      from projects
      where customer_id = ${this.#customer.id} and tenant = ${this.#tenant.info.tenant}
        and place = 'cloud' and content_version > 0 and expires_at > ${Date.now()}
      order by last_modified desc`;
    return rows.map((row) => this.#toInfo(row));
  }

  /** The stored JSON text; a project that was created but never saved has none. */
  model(id: string, place?: ProjectPlace): string {
    this.require(id, place);
    const saved = this.#database.get<{ model: string }>`
      select model from projects where id = ${id} and model <> ''`;
    if (!saved) throw notFound('project');
    return saved.model;
  }

  createEmpty(): string {
    const id = randomUUID();
    this.#insert(
      'cloud',
      { id, name: '', productKey: '', designerMode: '', contentVersion: 0 },
      '',
    );
    return id;
  }

  /** Stores the project unless another device saved it since this one read it. */
  save(id: string, model: ProjectModel, force: boolean): string {
    return this.#database.transaction(() => {
      const stored = this.require(id, 'cloud');
      if (stored.content_version > model.contentVersion && !force) {
        return this.#answerAgain({ ...model, id });
      }
      const contentVersion = versionAfter(Math.max(stored.content_version, model.contentVersion));
      return this.#write({ ...model, id, contentVersion });
    });
  }

  /** A new version, or a device that has the project open would bring the old name back. */
  rename(id: string, name: string): CloudProjectInfo {
    const newName = shortened(name.trim());
    if (newName === '') throw new ShopError(400, 'project.nameMissing');
    const version = versionAfter(this.require(id, 'cloud').content_version);
    const renamed = this.#database.run`
      update projects
      set name = ${newName}, content_version = ${version}, last_modified = ${Date.now()},
        model = json_set(model, '$.name', ${newName}, '$.contentVersion', ${version})
      where id = ${id} and model <> ''`;
    if (renamed === 0) throw notFound('project');
    return this.#toInfo(this.require(id, 'cloud'));
  }

  /** A device that never got the answer asks for the same copy once more. */
  duplicate(id: string, requestId: string = randomUUID()): CloudProjectInfo {
    const copyId = this.#idOfCopy(id, requestId);
    if (this.#find(copyId)) return this.#toInfo(this.require(copyId, 'cloud'));
    const { name, preview_file } = this.require(id, 'cloud');
    const model = JSON.parse(this.model(id)) as ProjectModel;
    const names = this.list().map((project) => project.name);
    const copy = { ...model, id: copyId, name: nameOfCopy(name, names), contentVersion: 1 };
    this.#insert('cloud', copy, JSON.stringify(copy), preview_file);
    return this.#toInfo(this.require(copyId, 'cloud'));
  }

  /** A copy only leaves the cart: it may have been ordered, and is still to be printed. */
  remove(id: string): void {
    const { place } = this.require(id);
    if (place === 'cart') this.#database.run`delete from cart_lines where project_id = ${id}`;
    else this.#database.run`delete from projects where id = ${id}`;
  }

  extendExpiration(id: string): void {
    this.require(id, 'cloud');
    this.#database.run`
      update projects set expires_at = ${Date.now() + storagePeriod} where id = ${id}`;
  }

  /** The copy that is printed: later changes of the project do not reach it. */
  createForCart(model: ProjectModel): string {
    const copy = { ...model, id: randomUUID(), lastModifiedDate: new Date().toISOString() };
    const text = JSON.stringify(copy);
    this.#insert('cart', copy, text);
    return text;
  }

  setPreview(id: string, file: string): void {
    this.#database.run`update projects set preview_file = ${file} where id = ${id}`;
  }

  require(id: string, place?: ProjectPlace): ProjectRow & { readonly place: ProjectPlace } {
    const row = this.#find(id);
    if (!row || (place && row.place !== place)) throw notFound('project');
    return row;
  }

  #find(id: string): (ProjectRow & { readonly place: ProjectPlace }) | undefined {
    return this.#database.get<ProjectRow & { readonly place: ProjectPlace }>`
      select id, name, product_key, designer_mode, content_version, last_modified, expires_at,
        preview_file, place
      from projects
      where id = ${id} and customer_id = ${this.#customer.id}
        and tenant = ${this.#tenant.info.tenant}
        and (place = 'cart' or expires_at > ${Date.now()})`;
  }

  /** Nobody else can ask for an id that another customer's copy has. */
  #idOfCopy(id: string, requestId: string): string {
    const origin = JSON.stringify([this.#customer.id, id, requestId]);
    const digits = createHash('sha256').update(origin).digest('hex');
    return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*$/, '$1-$2-$3-$4-$5');
  }

  get #database() {
    return this.#tenant.shop.database;
  }

  #insert(
    place: ProjectPlace,
    project: Pick<ProjectModel, 'id' | 'name' | 'productKey' | 'contentVersion'> & {
      readonly designerMode: string;
    },
    model: string,
    previewFile: string | null = null,
  ): void {
    const now = Date.now();
    this.#database.run`
      insert into projects values (
        ${project.id}, ${this.#tenant.info.tenant}, ${this.#customer.id}, ${place},
        ${project.name}, ${project.productKey}, ${project.designerMode}, ${project.contentVersion},
        ${now}, ${now + storagePeriod}, ${previewFile}, ${model})`;
  }

  #write(model: ProjectModel): string {
    const now = Date.now();
    const text = storedText({ ...model, lastModifiedDate: new Date(now).toISOString() });
    this.#database.run`
      update projects
      set name = ${model.name}, product_key = ${model.productKey},
        designer_mode = ${model.designerMode}, content_version = ${model.contentVersion},
        last_modified = ${now}, expires_at = ${now + storagePeriod},
        preview_file = ${this.#titlePhotoFile(model)}, model = ${text}
      where id = ${model.id}`;
    return text;
  }

  /** A device that never got the answer to its save sends the same project once more. */
  #answerAgain(model: ProjectModel): string {
    const stored = this.model(model.id);
    const { contentVersion, lastModifiedDate } = JSON.parse(stored) as ProjectModel;
    if (storedText({ ...model, contentVersion, lastModifiedDate }) === stored) return stored;
    throw new ShopError(400, 'project.newerVersionOnServer');
  }

  #titlePhotoFile(model: ProjectModel): string | null {
    const photoId = titlePhotoOf(model, this.#tenant.catalogue.productData(model.productKey));
    return (photoId && findPhoto(this.#database, this.#customer, photoId)?.file) || null;
  }

  #toInfo(row: ProjectRow): CloudProjectInfo {
    const { preview_file: file } = row;
    return {
      id: row.id,
      name: row.name,
      productKey: row.product_key,
      designerMode: row.designer_mode,
      lastModifiedDate: new Date(row.last_modified).toISOString(),
      expirationDate: new Date(row.expires_at).toISOString(),
      ...(file && { previewUrl: this.#tenant.photoAddresses.scaled(file, previewEdge) }),
    };
  }
}

const versionAfter = (version: number): number => Math.min(version + 1, Number.MAX_SAFE_INTEGER);

/** The shop has no use for the paths of a device. */
function storedText(model: ProjectModel): string {
  const resources = model.resources.map(({ url: _devicePath, ...resource }) => resource);
  return JSON.stringify({ ...model, resources });
}
