import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { merge } from 'rxjs';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { deepEqual } from '@/core/util/equality';
import { ManualModeHistory } from '../document/history';
import { pageBackgroundNodes } from '../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { ReadableText } from './readable-text';
import { withContent } from './rich-text-query';

/** Keeps texts readable whose page gets another background. */
@Injectable({ providedIn: 'root' })
export class TextsOnBackgrounds {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly readableText = inject(ReadableText);

  private lastSeen = this.query.nodes();

  constructor() {
    // What is undone comes back as it was.
    merge(this.query.newProjectLoaded$, inject(ManualModeHistory).restored$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.look());
  }

  /** Follows every action, and belongs to the step of undo that the action has made. */
  async follow(): Promise<void> {
    const [before, now] = [this.lastSeen, this.query.nodes()];
    // A slider may go on meanwhile.
    this.look();
    const pages = before === now ? [] : this.pageQuery.pageNodes();
    const changed = pages.filter(({ id }) => !deepEqual(behind(before, id), behind(now, id)));
    const recolored = await Promise.all(
      changed.map((page) => {
        const texts = pageChildren(now, page.id).filter(isTextNode);
        // What comes together with a background was made for it.
        const present = texts.filter(({ id }) => before.has(id));
        return this.readableText.recolored(page, present);
      }),
    );
    const texts = recolored.flat().flatMap(({ id, custom }) => {
      const text = this.query.nodes().get(id);
      return text && isTextNode(text) ? withContent(text, custom.content) : [];
    });
    if (texts.length > 0) this.persistor.updateNodes(texts);
  }

  private look(): void {
    this.lastSeen = this.query.nodes();
  }
}

function behind(nodes: NodeMap, pageId: string) {
  return pageBackgroundNodes(nodes, pageId).map(({ custom }) => custom);
}
