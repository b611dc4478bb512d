import { HttpClient, type HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { PreviewImage } from '../../contracts/shopping-cart-preview-handler';

/** Sends a picture to an address that takes exactly this one. */
@Injectable({ providedIn: 'root' })
@NamedLogger('FileUploadService')
export class FileUploadService {
  private readonly http = inject(HttpClient);
  private readonly logger = inject(Logger);

  uploadImage$(url: string, { data, mimeType }: PreviewImage): Observable<HttpResponse<string>> {
    // What follows the question mark is the permission to upload.
    this.logger.info(this, 'uploading image', url.split('?')[0]);
    const body = new Blob([data], { type: mimeType });
    return this.http.put(url, body, {
      headers: { 'Content-Type': mimeType },
      observe: 'response',
      responseType: 'text',
    });
  }
}
