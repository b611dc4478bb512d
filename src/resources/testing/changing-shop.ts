/*
 * A shop in memory for tests. Offers are kept by id; tree() describes them as a resource tree and
 * download() answers with bytes. Both read the offers at the moment of the call, so an offer that
 * changes in between puts newer content into the package than the tree announced.
 */
import { zipSync } from 'fflate';
import type { ResourceVersionInfo } from '@/backend/rest/models';
import { MimeType } from '@/core/resource-kinds';

interface Offer {
  readonly version: number;
  readonly mimeType: MimeType;
}

/** A shop whose resources say which they are, so that a reader can tell whether they are whole. */
export class ChangingShop {
  readonly offers = new Map<string, Offer>();
  readonly requests: string[] = [];

  offer(id: string, version: number, mimeType = MimeType.PNG): void {
    // Offering an id again replaces its entry, which is how a resource gets a new version.
    this.offers.set(id, { version, mimeType });
  }

  static contentOf(id: string, version: string | number): string {
    return `"${id} in version ${version}"`;
  }

  /** Resources whose ids begin with "pack" come in a package too. */
  tree(): ResourceVersionInfo {
    const leaves = [...this.offers].map(([id, offer]) => leafOf(id, offer));
    const packed = leaves.filter(({ resourceId }) => resourceId.startsWith('pack'));
    const loose = leaves.filter((leaf) => !packed.includes(leaf));
    // Versions 1 and 2 give '1,2', which also becomes the checksum, so the package changes
    // whenever one of its files does.
    const versions = packed.map(({ version }) => version).join();
    // Two files make 300 bytes. One changed file of 100 stays below half and is fetched alone; two
    // changed ones bring the package.
    const pack = { url: 'pack', size: 150 * packed.length };
    return containerOf('all', [...loose, { ...containerOf('packed', packed, versions), ...pack }]);
  }

  download(url: string): ArrayBuffer {
    this.requests.push(url);
    if (url !== 'pack') return encode(url).buffer;
    const packed = [...this.offers].filter(([id]) => id.startsWith('pack'));
    const files = packed.map(([id, { version }]) => [
      id,
      encode(ChangingShop.contentOf(id, version)),
    ]);
    return zipSync(Object.fromEntries(files)).buffer;
  }
}

function leafOf(id: string, { version, mimeType }: Offer): ResourceVersionInfo {
  return {
    resourceId: id,
    version: String(version),
    // The address is the content itself.
    url: ChangingShop.contentOf(id, version),
    size: 100,
    mimeType: mimeType.identifier,
    checksum: `sum of ${version}`,
    children: [],
  };
}

function containerOf(
  resourceId: string,
  children: readonly ResourceVersionInfo[],
  version = '1',
): ResourceVersionInfo {
  return { resourceId, version, mimeType: MimeType.ZIP.identifier, checksum: version, children };
}

function encode(text: string): Uint8Array<ArrayBuffer> {
  return new TextEncoder().encode(text);
}
