import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { DesignerOnAppInit } from './designer-on-app-init';

interface InitializerGroup {
  readonly priority: number;
  readonly initializers: readonly DesignerOnAppInit[];
}

@Injectable({ providedIn: 'root' })
@NamedLogger('DesignerAppInitService')
export class DesignerAppInitService {
  private readonly logger = inject(Logger);
  readonly groups = groupByPriority(inject(DesignerOnAppInit, { optional: true }) ?? []);

  async init(): Promise<void> {
    try {
      for (const { initializers } of this.groups) {
        await Promise.all(initializers.map((initializer) => initializer.onAppInit()));
      }
    } catch (error) {
      this.logger.error(this, 'Errors during app initialization', error);
      throw error;
    }
  }
}

function groupByPriority(initializers: readonly DesignerOnAppInit[]): readonly InitializerGroup[] {
  const groups = Map.groupBy(initializers, ({ priority }) => priority ?? 0);
  return [...groups]
    .map(([priority, members]) => ({ priority, initializers: members }))
    .sort((first, second) => second.priority - first.priority);
}
