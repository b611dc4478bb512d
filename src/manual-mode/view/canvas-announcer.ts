import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { wordsOf } from '@/canvas/rich-text/document/rich-text-schema';
import { SpokenNotice } from '@/ui/toast/spoken-notice';
import { ProjectPhotosQuery } from '../document/project-photos';

const SPOKEN_WORDS = 8;

/** Tells screen readers what is on the canvas and what happens there, which is only seen otherwise. */
@Injectable({ providedIn: 'root' })
export class CanvasAnnouncer {
  private readonly spokenNotice = inject(SpokenNotice);
  private readonly photos = inject(ProjectPhotosQuery).allResourcesMap;
  private readonly translateService = inject(TranslateService);

  tell(event: 'NOTHING' | 'UNDONE' | 'REDONE'): void {
    this.announce(event);
  }

  tellReached(objects: readonly ManualModeNode[], reached: ManualModeNode): void {
    // Without its place, the second of two empty frames would not be told at all.
    const place = objects.indexOf(reached) + 1;
    this.announce('REACHED', { name: this.nameOf(reached), place, count: objects.length });
  }

  tellRemoved(objects: readonly ManualModeNode[]): void {
    const [name = ''] = objects.map((object) => this.nameOf(object));
    this.announce('REMOVED', { name, count: objects.length });
  }

  private announce(text: string, values?: object): void {
    this.spokenNotice.tell(this.text(text, values));
  }

  private nameOf({ custom }: ManualModeNode): string {
    switch (custom.type) {
      case 'photo-resource': {
        const photo = this.photos().get(custom.projectPageResource.resourceId ?? '');
        return photo
          ? this.text('PHOTO', { value: photo.originalFileName })
          : this.text('PHOTO_PLACE');
      }
      case 'rich-text-resource':
      case 'spine-text':
        return this.text('TEXT', { value: firstWordsOf(custom.content) });
      case 'clipart-resource':
        return this.text('CLIPART');
      default:
        return this.text('BACKGROUND');
    }
  }

  private text(name: string, values?: object): string {
    return String(this.translateService.instant(`MANUAL_MODE.OBJECTS.${name}`, values)).trim();
  }
}

function firstWordsOf(html: string): string {
  return wordsOf(html).split(' ').slice(0, SPOKEN_WORDS).join(' ');
}
