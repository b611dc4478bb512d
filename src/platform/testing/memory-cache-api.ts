import type { CacheDomain } from '@/core/cache-domains';
import { CacheApi, type CacheChange, type CacheEntry } from '@/core/platform-services/cache-api';
import { getOrSet } from '@/core/util/collections';

/** Stands in for the device's cache in tests. */
export class MemoryCacheApi extends CacheApi {
  private readonly domains = new Map<CacheDomain, Map<string, string>>();

  override async getValue(domain: CacheDomain, key: string): Promise<string | undefined> {
    return this.entriesOf(domain).get(key);
  }

  override async setValue(domain: CacheDomain, key: string, value: string): Promise<void> {
    this.entriesOf(domain).set(key, value);
  }

  override async applyChanges(changes: readonly CacheChange[]): Promise<void> {
    for (const { domain, key, value } of changes) {
      if (value === undefined) this.entriesOf(domain).delete(key);
      else this.entriesOf(domain).set(key, value);
    }
  }

  override async clearValue(domain: CacheDomain, key: string): Promise<void> {
    this.entriesOf(domain).delete(key);
  }

  override async clearDomain(domain: CacheDomain): Promise<void> {
    this.entriesOf(domain).clear();
  }

  override async getDomain(domain: CacheDomain): Promise<CacheEntry[]> {
    return [...this.entriesOf(domain)].map(([key, value]) => ({ key, value }));
  }

  private entriesOf(domain: CacheDomain): Map<string, string> {
    return getOrSet(this.domains, domain, new Map());
  }
}
