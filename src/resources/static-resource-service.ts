import { inject, Injectable, InjectionToken } from '@angular/core';
import { MimeType } from '@/core/resource-kinds';
import { parseJson } from '@/core/values';
import {
  type AvailableResourceMetadata,
  AvailableVersionedResourceMetadataRepository,
  StaticResourceError,
} from './available-resources';

/** Reads the stored content of the kinds of resources it supports. */
export interface StaticResourceProvider {
  supportsResource(metadata: AvailableResourceMetadata): boolean;
  getResourceContent(metadata: AvailableResourceMetadata): Promise<string>;
  getResourceUrl(metadata: AvailableResourceMetadata): Promise<string>;
}

/** The first entry that supports a resource reads it. */
export const StaticResourceProvider = new InjectionToken<readonly StaticResourceProvider[]>(
  'StaticResourceProvider',
);

/** The way to read what was downloaded: catalogue, prices, texts, fonts, designs and models. */
@Injectable({ providedIn: 'root' })
export class StaticResourceService {
  private readonly repository = inject(AvailableVersionedResourceMetadataRepository);
  private readonly providers = inject(StaticResourceProvider);

  /** Reads and parses anew on every call. */
  async getJsonResourceContent(id: string): Promise<unknown> {
    const metadata = this.repository.requireMetadata(id);
    const provider = this.providerOf(metadata);
    if (metadata.mimeType !== MimeType.JSON.identifier) {
      throw new StaticResourceError(
        `Cannot interpret resource ${id} as json as it is of type ${metadata.mimeType}`,
      );
    }
    return parseJson(await provider.getResourceContent(metadata));
  }

  async getResourceContent(id: string): Promise<string> {
    const metadata = this.repository.requireMetadata(id);
    return this.providerOf(metadata).getResourceContent(metadata);
  }

  /** An address under which the web view can load the resource. */
  async getResourceUrl(id: string): Promise<string> {
    const metadata = this.repository.requireMetadata(id);
    return this.providerOf(metadata).getResourceUrl(metadata);
  }

  getResourceVersion(id: string): string | number {
    return this.repository.requireMetadata(id).version;
  }

  isAvailable(id: string): boolean {
    return this.repository.isAvailable(id);
  }

  private providerOf(metadata: AvailableResourceMetadata): StaticResourceProvider {
    const provider = this.providers.find((candidate) => candidate.supportsResource(metadata));
    if (provider) return provider;
    throw new StaticResourceError(`Cannot find resource ${metadata.id}`);
  }
}
