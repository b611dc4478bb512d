import { hash, randomBytes } from 'node:crypto';
import type { Tenant } from '../content-types.ts';
import type { Database } from '../storage/database.ts';
import { customerFrom, type Customer } from './customers.ts';

const hour = 3_600_000;
const lifetime = { app: 30 * 24 * hour, page: 2 * hour };

/** `app` sessions carry the application's requests, `page` sessions one visit to the shop's pages. */
type Purpose = keyof typeof lifetime;

type SessionRow = Parameters<typeof customerFrom>[0] & { readonly expires_at: number };

/** The tokens themselves are not stored: who reads the database cannot sign in with it. */
const hashOf = (token: string) => hash('sha256', token);

export class Sessions {
  readonly #database: Database;
  readonly #tenant: Tenant;

  constructor(database: Database, tenant: Tenant) {
    this.#database = database;
    this.#tenant = tenant;
  }

  open(customer: Customer): string {
    return this.#open(customer.id, 'app', null);
  }

  /** A token for the shop's pages that ends with the session it was asked for with. */
  openPage(customer: Customer, appToken?: string): string {
    return this.#open(customer.id, 'page', appToken ? hashOf(appToken) : null);
  }

  customerOf(token: string, purpose: Purpose): Customer | undefined {
    if (token === '') return undefined;
    const row = this.#database.get<SessionRow>`
      select customers.*, expires_at from sessions join customers on customers.id = customer_id
      where token_hash = ${hashOf(token)} and tenant = ${this.#tenant} and purpose = ${purpose}`;
    if (!row || row.expires_at <= Date.now()) return undefined;
    this.#prolong(token, purpose, row.expires_at);
    return customerFrom(row);
  }

  close(token: string): void {
    this.#database.run`delete from sessions where token_hash = ${hashOf(token)}`;
  }

  #open(customerId: string, purpose: Purpose, openedBy: string | null): string {
    const token = randomBytes(32).toString('base64url');
    const now = Date.now();
    this.#database.run`delete from sessions where expires_at <= ${now}`;
    this.#database.run`
      insert into sessions values (${hashOf(token)}, ${this.#tenant}, ${customerId}, ${purpose},
        ${openedBy}, ${now + lifetime[purpose]})`;
    return token;
  }

  /** A session in use stays open; writing once in a tenth of its life is enough for that. */
  #prolong(token: string, purpose: Purpose, expiresAt: number): void {
    const fresh = Date.now() + lifetime[purpose];
    if (fresh - expiresAt < lifetime[purpose] / 10) return;
    this.#database.run`
      update sessions set expires_at = ${fresh} where token_hash = ${hashOf(token)}`;
  }
}

export function closeAllSessions(database: Database): void {
  database.run`delete from sessions`;
}
