import { inject, Injectable, signal } from '@angular/core';
import * as v from 'valibot';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { StaticResourceId } from '@/core/resource-kinds';
import { StaticResourceService } from '@/resources/static-resource-service';

const palette = v.array(v.pipe(v.string(), v.regex(/^#[\da-f]{6}$/i), v.toLowerCase()));

/** The palette that the shop offers wherever a colour is chosen. Whoever needs it asks for it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PredefinedColors')
export class PredefinedColors {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);
  private readonly loaded = signal<readonly string[]>([]);

  readonly colors = this.loaded.asReadonly();

  /** Without the palette any colour can still be typed. */
  async load(): Promise<void> {
    if (this.loaded().length > 0) return;
    try {
      const id = StaticResourceId.PREDEFINED_COLORS;
      this.loaded.set(
        v.parse(palette, await this.staticResourceService.getJsonResourceContent(id)),
      );
    } catch (error) {
      this.logger.warn(this, 'There are no colours to choose from', error);
    }
  }
}
