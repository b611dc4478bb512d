import { effect } from '@angular/core';
import { noteUnstored } from '@/core/async/unstored-work';

/** For constructors. Nothing but memory holds what is ticked until there is a project with it. */
export function noteTickedPhotos(isTicked: () => boolean): void {
  effect((onCleanup) => {
    if (isTicked()) onCleanup(noteUnstored('photos'));
  });
}
