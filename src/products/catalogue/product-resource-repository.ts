import { Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { listToMapById } from '@/core/util/collections';
import type { StaticProjectResource } from './catalogue-model';

/** The pictures of the catalogue that projects may place. */
@Injectable({ providedIn: 'root' })
export class ProductResourceRepository {
  private readonly resources = signal<ReadonlyMap<string, StaticProjectResource>>(new Map());

  setProjectResources(resources: readonly StaticProjectResource[]): void {
    this.resources.set(listToMapById(resources));
  }

  getProjectResource(id: string): StaticProjectResource {
    const resource = this.resources().get(id);
    assertDefined(
      resource,
      `Expected static project resource with id ${id} to exists, but it does not.`,
    );
    return resource;
  }
}
