import { Pipe, type PipeTransform, inject } from '@angular/core';
import { OfflineResourceTranslateService } from './offline-resource-translate-service';

@Pipe({ name: 'offlineTranslate' })
export class OfflineTranslate implements PipeTransform {
  private readonly texts = inject(OfflineResourceTranslateService);

  transform(key: string): string {
    return this.texts.getTranslation(key);
  }
}
