import { inject, Injectable } from '@angular/core';
import { CacheDomain, UserCacheKey } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { SessionInfo } from '@/core/platform-services/auth-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { parseJson, toJson } from '@/core/values';
import { nativePlugin } from '@/platform/native/native-plugin';

export interface CredentialKeyPlugin {
  encrypt(options: { readonly text: string }): Promise<{ readonly data: string }>;
  /** Rejects for anything that this device did not encrypt. */
  decrypt(options: { readonly data: string }): Promise<{ readonly text: string }>;
}

/** A key in the device's credential storage, which never leaves it. */
export const CREDENTIAL_KEY_PLUGIN = nativePlugin<CredentialKeyPlugin>('CredentialKey');

const SESSION = [CacheDomain.USER_DATA_CACHE, UserCacheKey.SESSION_CACHE_KEY] as const;

const PRINTABLE = /^[\x20-\x7e]+$/;

/** Keeps the session from one start to the next, its id readable on this device only. */
@Injectable({ providedIn: 'root' })
@NamedLogger('StoredSession')
export class StoredSession {
  private readonly cacheApi = inject(CacheApi);
  private readonly credentialKey = inject(CREDENTIAL_KEY_PLUGIN);
  private readonly logger = inject(Logger);

  async read(): Promise<SessionInfo | undefined> {
    const stored = await this.cacheApi.getValue(...SESSION);
    if (!stored) return undefined;
    const { name, id } = parseJson(stored) as SessionInfo;
    const plainId = await this.reveal(id);
    return plainId === undefined ? undefined : { name, id: plainId };
  }

  async write({ name, id }: SessionInfo): Promise<void> {
    const { data } = await this.credentialKey.encrypt({ text: id });
    await this.cacheApi.setValue(...SESSION, toJson({ name, id: data }));
  }

  async clear(): Promise<void> {
    await this.cacheApi.clearValue(...SESSION);
  }

  private async reveal(data: string): Promise<string | undefined> {
    try {
      return (await this.credentialKey.decrypt({ data })).text;
    } catch (error) {
      const oldId = readOldForm(data);
      if (oldId === undefined) this.logger.warn(this, 'the stored session is unreadable', error);
      return oldId;
    }
  }
}

/** Early releases only encoded the id. What is not readable text was encrypted with a lost key. */
function readOldForm(data: string): string | undefined {
  try {
    const text = atob(data);
    return PRINTABLE.test(text) ? text : undefined;
  } catch {
    return undefined;
  }
}
