/*
 * Downloads the content of one change and hands it over as bytes, or for a package as a function
 * that unpacks files by id on demand. Bytes that have arrived are kept by address and passed along
 * with the request; they are dropped once the answer is complete. For a package the archive stays
 * in memory as long as the returned function does.
 */
import { HttpClient, HttpContext, HttpEventType, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { UnzipFileInfo, unzipSync } from 'fflate';
import { filter, firstValueFrom, takeUntil, tap } from 'rxjs';
import { ARRIVED_BYTES, ArrivedBytes } from '@/backend/http/continued-download';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { getOrSet } from '@/core/util/collections';
import { assertDefined } from '@/core/util/assertions';
import { DownloadType, type ResourceUpsert } from './resource-change';

export type ResourceDownloadResult =
  | { readonly type: 'file'; readonly fileContent: Uint8Array<ArrayBuffer> }
  | {
      readonly type: 'zip';
      /** Answers the file of a resource id. */
      readonly fileContent: (id: string) => Promise<Uint8Array<ArrayBuffer>>;
    };

@Injectable({ providedIn: 'root' })
@NamedLogger('StaticResourceDownloadService')
export class StaticResourceDownloadService {
  private readonly httpClient = inject(HttpClient);
  private readonly logger = inject(Logger);
  /** By address, so that another try goes on where the last one broke off. */
  private readonly arrived = new Map<string, ArrivedBytes>();

  async download(
    { downloadUrl, downloadType }: ResourceUpsert,
    token: CancellationToken,
    onReceived: (bytes: number) => void,
  ): Promise<ResourceDownloadResult> {
    token.throwIfCancelled();
    const request = this.httpClient.get(downloadUrl, {
      responseType: 'arraybuffer',
      observe: 'events',
      reportProgress: true,
      context: new HttpContext().set(
        ARRIVED_BYTES,
        getOrSet(this.arrived, downloadUrl, new ArrivedBytes()),
      ),
    });
    // On cancellation takeUntil ends the stream without a value, and firstValueFrom rejects with
    // its own error for an empty stream. Callers have to ask the token to tell this from a failed
    // download.
    const answer = await firstValueFrom(
      request.pipe(
        tap((event) => {
          // Reports the running total of this request, not the bytes since the last event.
          if (event.type === HttpEventType.DownloadProgress) onReceived(event.loaded);
        }),
        filter((event) => event instanceof HttpResponse),
        takeUntil(token.observe$()),
      ),
    );
    // Reached only after a complete answer. A failure or cancellation leaves the entry for the
    // next try.
    this.arrived.delete(downloadUrl);
    const content = new Uint8Array(answer.body ?? []);
    token.throwIfCancelled();
    if (downloadType === DownloadType.File) return { type: 'file', fileContent: content };
    this.logger.info(this, `unzipping resource bundle ${downloadUrl}`);
    return { type: 'zip', fileContent: openZip(content) };
  }
}

/** Each look into a package reads the names of all its files, which may be hundreds. */
const FILES_AT_ONCE = 32;

/** Unpacks a few neighbours at a time, so that the screen moves on while a package is stored. */
function openZip(archive: Uint8Array): (id: string) => Promise<Uint8Array<ArrayBuffer>> {
  const unpacked = new Map<string, Uint8Array<ArrayBuffer>>();
  let names: readonly string[] | undefined;
  return async (id) => {
    // Most starts have nothing to unpack.
    const { unzipSync } = await import('fflate');
    // Nothing is awaited from here on, so calls that overlap cannot unpack the same neighbours
    // side by side: the first stores them, the next finds them.
    names ??= namesIn(archive, unzipSync);
    if (!unpacked.has(id)) {
      const start = names.indexOf(id);
      if (start < 0) throw new Error(`File '${id}' does not exist`);
      // With 40 names, asking for the first unpacks 32 files, and asking for the 33rd unpacks the
      // remaining 8.
      const neighbours = new Set(names.slice(start, start + FILES_AT_ONCE));
      const files = unzipSync(archive, { filter: ({ name }) => neighbours.has(name) });
      for (const [name, file] of Object.entries(files)) unpacked.set(name, file);
    }
    const file = unpacked.get(id);
    assertDefined(file);
    // Handing a file over frees its memory. Asking for it again unpacks it anew, together with the
    // names that follow it.
    unpacked.delete(id);
    return file;
  };
}

function namesIn(archive: Uint8Array, unzip: typeof unzipSync): string[] {
  const names: string[] = [];
  const remember = ({ name }: UnzipFileInfo) => {
    names.push(name);
    // Refusing each file makes the library skip the unpacking, so this pass only collects names,
    // in the order of the archive.
    return false;
  };
  unzip(archive, { filter: remember });
  return names;
}
