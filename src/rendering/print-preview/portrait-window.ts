import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map } from 'rxjs';
import { MatchMediaService } from '@/ui/display/match-media';

/** Whether the window is higher than wide. Needs an injection context. */
export function isPortraitSignal(): Signal<boolean> {
  const portrait = inject(MatchMediaService).matchMedia('(orientation: portrait)');
  const changes$ = fromEvent(portrait, 'change').pipe(map(() => portrait.matches));
  return toSignal(changes$, { initialValue: portrait.matches });
}
