import { inject, Injectable } from '@angular/core';
import { TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { defer, type Observable } from 'rxjs';
import * as v from 'valibot';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { translationsResourceId } from '@/core/resource-kinds';
import { prepareMessageFormat } from '@/ui/translations/message-format-compiler';
import { StaticResourceService } from './static-resource-service';

export const translations = v.pipe(
  v.record(v.string(), v.unknown()),
  v.check((texts) => Object.keys(texts).length > 0, 'There are no texts'),
);

/** Takes the application's texts from the downloaded resources. */
@Injectable()
@NamedLogger('StaticResourceTranslateLoader')
export class StaticResourceTranslateLoader extends TranslateLoader {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);

  override getTranslation(locale: string): Observable<TranslationObject> {
    return defer(() => this.load(translationsResourceId(locale)));
  }

  private async load(id: string): Promise<TranslationObject> {
    if (!this.staticResourceService.isAvailable(id)) {
      this.logger.info(this, `No texts on this device yet for ${id}`);
      return {};
    }
    await prepareMessageFormat();
    try {
      return (await this.staticResourceService.getJsonResourceContent(id)) as TranslationObject;
    } catch (error) {
      this.logger.error(this, `I18N with id ${id} does not exist`, error);
      return {};
    }
  }
}
