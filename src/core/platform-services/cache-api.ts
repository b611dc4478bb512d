import type { CacheDomain } from '../cache-domains';

export interface CacheEntry {
  readonly key: string;
  readonly value: string;
}

export interface CacheChange {
  readonly domain: CacheDomain;
  readonly key: string;
  /** Without one the entry goes. */
  readonly value?: string;
}

/** The device's key/value cache. Values are text that only their writers understand. */
export abstract class CacheApi {
  abstract getValue(domain: CacheDomain, key: string): Promise<string | undefined>;
  abstract setValue(domain: CacheDomain, key: string, value: string): Promise<void>;
  /** Makes all changes or none, whatever domains they belong to. */
  abstract applyChanges(changes: readonly CacheChange[]): Promise<void>;
  abstract clearValue(domain: CacheDomain, key: string): Promise<void>;
  abstract clearDomain(domain: CacheDomain): Promise<void>;
  abstract getDomain(domain: CacheDomain): Promise<CacheEntry[]>;

  /** Sets all or none. */
  setValues(domain: CacheDomain, entries: readonly CacheEntry[]): Promise<void> {
    return this.applyChanges(entries.map((entry) => ({ domain, ...entry })));
  }
}
