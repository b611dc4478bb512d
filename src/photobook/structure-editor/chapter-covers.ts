import { inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import { isDefined } from '@/core/values';
import { imagePlacementsEqual, placementForPhoto } from '@/model/image-placement';
import type { Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { CoverCandidatesQuery } from '@/photos/cover/cover-candidates-query';
import { LibraryQuery } from '@/photos/library/library-query';
import {
  PhotobookPersistedDesignSettingsActions,
  PhotobookPersistedDesignSettingsQuery,
} from '../design-settings/persisted-design-settings';

const SETTINGS = { front: 'frontCoverResourceIds', back: 'backCoverResourceIds' } as const;

/** The sides of the cover that show photos of a chapter, by who has chosen these. */
interface CoversOfChapter {
  readonly byCustomer: readonly CoverSide[];
  readonly byApplication: readonly CoverSide[];
}

/** Covers have copies, which stay when the photos go. */
@Injectable({ providedIn: 'root' })
export class ChapterCovers {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly candidatesQuery = inject(CoverCandidatesQuery);
  private readonly designQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly designActions = inject(PhotobookPersistedDesignSettingsActions);

  coversOf({ items }: Section): CoversOfChapter {
    const inChapter = new Set(items.map((id) => this.resourceIdOf(id)));
    const sides = (['front', 'back'] as const).filter((side) =>
      this.coverIdsOn(side).some((id) => inChapter.has(this.resourceIdOf(id))),
    );
    const [byApplication, byCustomer] = partition(sides, (side) => this.isSuggested(side));
    return { byApplication, byCustomer };
  }

  /** Of the photos that are left. */
  chooseAnew(sides: readonly CoverSide[]): void {
    if (sides.length === 0) return;
    const chosen = sides.map((side) => {
      const id = this.candidatesQuery.suggestionFor(side)?.id;
      return [SETTINGS[side], [id].filter(isDefined)];
    });
    this.designActions.updateSettingsAndCloneCovers(Object.fromEntries(chosen));
  }

  private coverIdsOn(side: CoverSide): readonly string[] {
    return this.designQuery.settings()[SETTINGS[side]];
  }

  private resourceIdOf(id: string): string | undefined {
    return this.libraryQuery.imagesMap().get(id)?.resource.id;
  }

  /** Nobody notes who has chosen a photo. The application takes the best one, and never edits it. */
  private isSuggested(side: CoverSide): boolean {
    const cover = this.libraryQuery.photos().find(({ id }) => this.coverIdsOn(side).includes(id));
    const suggestion = this.candidatesQuery.suggestionFor(side);
    return !!cover && !isEdited(cover) && cover.resource.id === suggestion?.resource.id;
  }
}

function isEdited({ resource, imagePlacement, filters }: PlaceablePhoto): boolean {
  // The border comes from the design.
  const original = { ...placementForPhoto(resource), border: imagePlacement.border };
  return filters.length > 0 || !imagePlacementsEqual(imagePlacement, original);
}
