/** What the device keeps of one resource that was downloaded. */
export interface AvailableResourceMetadata {
  readonly id: string;
  /** The backend's own; compared for equality only. */
  readonly version: string | number;
  /** Decides where the content lies. */
  readonly mimeType?: string;
  /** Missing for an entry that has no content of its own. */
  readonly downloadUrl?: string;
  /** Only the files of design bundles have none. */
  readonly checksum?: string;
  /** The bytes that were stored. Older records do not know it. */
  readonly size?: number;
}

export class StaticResourceError extends Error {}

/** Knows every resource that is present on the device. */
export abstract class AvailableVersionedResourceMetadataRepository {
  protected abstract readonly availableResources: ReadonlyMap<string, AvailableResourceMetadata>;

  requireMetadata(id: string): AvailableResourceMetadata {
    const metadata = this.getMetadataOptional(id);
    if (metadata) return metadata;
    throw new StaticResourceError(`Requested resource metadata for ${id} is not available`);
  }

  getMetadataOptional(id: string): AvailableResourceMetadata | undefined {
    return this.availableResources.get(id);
  }

  isAvailable(id: string): boolean {
    return this.availableResources.has(id);
  }
}
