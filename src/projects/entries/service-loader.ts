import { inject, Injectable, Injector } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { LazyEntry, Load } from '../contracts/lazy-entry';

/** Creates the services behind registered entries, whose code comes with their first use. */
@Injectable({ providedIn: 'root' })
export class ServiceLoader {
  private readonly injector = inject(Injector);

  async load<Service>(load: Load<Service>): Promise<Service> {
    return this.injector.get(await load());
  }

  /** The service of the first entry that supports the subject; without one, fails with the message. */
  async loadFor<Subject, Service>(
    entries: readonly LazyEntry<Subject, Service>[],
    subject: Subject,
    messageWithout: string,
  ): Promise<Service> {
    const entry = entries.find((candidate) => candidate.supports(subject));
    assertDefined(entry, messageWithout);
    return this.load(entry.load);
  }

  /** The services of all entries that support the subject, in the order of registration. */
  loadAllFor<Subject, Service>(
    entries: readonly LazyEntry<Subject, Service>[],
    subject: Subject,
  ): Promise<Service[]> {
    const supporting = entries.filter((entry) => entry.supports(subject));
    return Promise.all(supporting.map(({ load }) => this.load(load)));
  }

  async loadByPriority<Service extends { readonly priority: number }>(
    loads: readonly Load<Service>[],
  ): Promise<Service[]> {
    const services = await Promise.all(loads.map((load) => this.load(load)));
    return services.sort((a, b) => b.priority - a.priority);
  }
}
