import * as v from 'valibot';
import { batchCalls } from '@/core/async/batched-calls';
import { CacheDomain } from '@/core/cache-domains';
import { ResourceNotFoundException, toError, UnusableAnswerException } from '@/core/errors';
import type { CacheApi, CacheChange, CacheEntry } from '@/core/platform-services/cache-api';
import { MimeType } from '@/core/resource-kinds';
import type { AvailableResourceMetadata } from '../available-resources';
import { BaseStaticResourceWriter } from './base-static-resource-writer';
import type { ResourceForm } from './resource-forms';

const DATA = CacheDomain.STATIC_RESOURCE_DATA;

/** Keeps JSON documents as texts in the device's cache. */
export class JsonStaticResourceWriter extends BaseStaticResourceWriter {
  private readonly decoder = new TextDecoder('utf-8', { fatal: true });
  /** A download brings hundreds at once, and each write of its own would cost a turn. */
  private readonly saveText = batchCalls<[CacheEntry], undefined>(async (calls) => {
    await this.cacheApi.setValues(
      DATA,
      calls.map(({ args: [entry] }) => entry),
    );
    return calls.map(({ callId }) => ({ callId, result: undefined }));
  }, 0);

  constructor(
    cacheApi: CacheApi,
    private readonly forms: readonly ResourceForm[],
  ) {
    super(cacheApi);
  }

  override supportsResource({ mimeType }: AvailableResourceMetadata): boolean {
    return mimeType === MimeType.JSON.identifier;
  }

  protected override async saveResourceFile(
    id: string,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<void> {
    await this.saveText({ key: id, value: this.read(id, content) });
  }

  protected override async prepareResourceFile(
    id: string,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<readonly CacheChange[]> {
    return [{ domain: DATA, key: id, value: this.read(id, content) }];
  }

  protected override deleteResourceFile(id: string): Promise<void> {
    return this.cacheApi.clearValue(DATA, id);
  }

  protected override async getResourceContentInternal(id: string): Promise<string> {
    const text = await this.cacheApi.getValue(DATA, id);
    if (text !== undefined) return text;
    throw new ResourceNotFoundException(`Resource ${id} missing even though the meta data exists.`);
  }

  protected override async getResourceUrlInternal(id: string): Promise<string> {
    const text = await this.getResourceContentInternal(id);
    return `data:application/json,${encodeURIComponent(text)}`;
  }

  /** A damaged document would stay until its next version, and no start ends without some. */
  private read(id: string, content: Uint8Array): string {
    const form = this.forms.find(({ baseId }) => id.startsWith(baseId))?.form ?? v.unknown();
    try {
      const text = this.decoder.decode(content);
      v.parse(v.pipe(v.string(), v.parseJson(), form), text);
      return text;
    } catch (error) {
      throw new UnusableAnswerException(`${id}: ${toError(error).message}`);
    }
  }
}
