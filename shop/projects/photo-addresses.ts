import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Database } from '../storage/database.ts';

const hour = 3_600_000;

/** How long an application may use an address, in seconds; the address itself lives longer. */
export const maxUrlAge = 3600;

/** Photos are loaded without a session, so their addresses carry their own, limited permission. */
export class PhotoAddresses {
  readonly #secret: string;
  readonly #basePath: string;

  constructor(database: Database, basePath: string) {
    this.#secret = secretOf(database);
    this.#basePath = basePath;
  }

  /** Equal for an hour, so that a browser takes the picture from its cache. */
  scaled(file: string, longEdge: number): string {
    const until = (Math.floor(Date.now() / hour) + 3) * hour;
    const path = `/photos/${file}/${longEdge}`;
    return `${this.#basePath}${path}?until=${until}&key=${this.#sign(path, until)}`;
  }

  isValid(path: string, until: number, key: string): boolean {
    const expected = Buffer.from(this.#sign(path, until));
    const given = Buffer.from(key);
    return (
      until > Date.now() && given.length === expected.length && timingSafeEqual(given, expected)
    );
  }

  #sign(path: string, until: number): string {
    return createHmac('sha256', this.#secret).update(`${path} ${until}`).digest('base64url');
  }
}

function secretOf(database: Database): string {
  const fresh = randomBytes(32).toString('base64');
  database.run`insert or ignore into facts values ('address-secret', ${fresh})`;
  const fact = database.get<{ value: string }>`
    select value from facts where name = 'address-secret'`;
  return fact?.value ?? fresh;
}
