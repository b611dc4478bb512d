import type { CacheDomain } from '../cache-domains';

export interface CacheEntry {
  readonly key: string;
  readonly value: string;
}

/** The device's key/value cache. Values are text that only their writers understand. */
export abstract class CacheApi {
  abstract getValue(domain: CacheDomain, key: string): Promise<string | undefined>;
  abstract setValue(domain: CacheDomain, key: string, value: string): Promise<void>;
  /** Sets all or none. */
  abstract setValues(domain: CacheDomain, entries: readonly CacheEntry[]): Promise<void>;
  abstract clearValue(domain: CacheDomain, key: string): Promise<void>;
  abstract clearDomain(domain: CacheDomain): Promise<void>;
  abstract getDomain(domain: CacheDomain): Promise<CacheEntry[]>;
}
