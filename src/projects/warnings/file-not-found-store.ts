import { inject, Injectable } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';

/** Whether a photo's file was there when the device was last asked. */
export interface FileCheck {
  readonly id: string;
  readonly type: 'has-warning' | 'no-warning';
}

@Injectable({ providedIn: 'root' })
class FileNotFoundStore extends EntityStore<FileCheck> {
  constructor() {
    super('file-not-found', 'device', {}, ({ id }) => id);
  }

  protected override preUpdateEntity(previous: FileCheck, next: FileCheck): FileCheck {
    return previous.type === next.type ? previous : next;
  }
}

@Injectable({ providedIn: 'root' })
export class FileNotFoundPersistor {
  private readonly store = inject(FileNotFoundStore);

  setWarningsFor(ids: readonly string[], type: FileCheck['type']): void {
    this.store.upsert(ids.map((id) => ({ id, type })));
  }

  clear(): void {
    this.store.reset();
  }
}

@Injectable({ providedIn: 'root' })
export class FileNotFoundQuery extends EntityQuery<FileCheck> {
  constructor() {
    super(inject(FileNotFoundStore));
  }
}
