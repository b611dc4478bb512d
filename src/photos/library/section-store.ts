import { computed, inject, Injectable } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import { type ValueObservable, valueOfAll$, valueOfEntity$ } from '@/core/state/value-observable';
import { newUuid } from '@/core/values';
import type { LayoutSettings } from '@/model/design-settings';
import type { Section } from '@/model/project/layout';
import { LibraryPersistor } from './library-store';

/** The sections of the open project, in the order of its pages. */
@Injectable({ providedIn: 'root' })
export class SectionStore extends EntityStore<Section> {
  constructor() {
    super('section-store', 'open-project', {}, ({ id }) => id);
  }
}

/** An id that no section has changes nothing. */
@Injectable({ providedIn: 'root' })
export class SectionPersistor {
  private readonly store = inject(SectionStore);
  private readonly libraryPersistor = inject(LibraryPersistor);

  setSections(sections: readonly Section[]): void {
    this.store.set(sections);
  }

  addEmptySection(index: number): void {
    const section: Section = { id: newUuid(), items: [], selected: true };
    this.store.set(this.sections().toSpliced(index, 0, section));
  }

  /** Without an index the entries go to the end. */
  addImagesToSection(sectionId: string, ids: readonly string[], index?: number): void {
    this.change(sectionId, (section) => ({
      ...section,
      items: section.items.toSpliced(index ?? section.items.length, 0, ...ids),
    }));
  }

  toggleSectionSelection(id: string): void {
    this.change(id, (section) => ({ ...section, selected: !section.selected }));
  }

  /** In a section that is left out all photos look so, and the first one chosen brings it back. */
  toggleImageSelection(id: string): void {
    const section = this.sections().find(({ items }) => items.includes(id));
    if (!section || section.selected) return this.libraryPersistor.toggleImageSelection(id);
    transaction(() => {
      this.toggleSectionSelection(section.id);
      this.libraryPersistor.selectImage(id);
    });
  }

  setSectionLayout(id: string, layoutSettings: LayoutSettings): void {
    this.change(id, (section) => ({ ...section, layoutSettings }));
  }

  deleteSectionAndImages({ id, items }: Section): void {
    transaction(() => {
      this.libraryPersistor.removeByIds(items);
      this.store.remove([id]);
    });
  }

  private sections(): Section[] {
    return [...this.store.getValue().entities.values()];
  }

  private change(id: string, change: (section: Section) => Section): void {
    const section = this.store.getValue().entities.get(id);
    if (section) this.store.upsert([change(section)]);
  }
}

@Injectable({ providedIn: 'root' })
export class SectionQuery extends EntityQuery<Section> {
  constructor() {
    super(inject(SectionStore));
  }

  /** In the order of the pages. */
  readonly sections = this.all;
  readonly sections$ = valueOfAll$(this);
  readonly sectionsMap = computed(
    () => new Map(this.sections().map((section) => [section.id, section])),
  );

  sectionById$(id: string): ValueObservable<Section | undefined> {
    return valueOfEntity$(this, id);
  }
}
