import { Injectable, type OnDestroy, type Signal, type WritableSignal } from '@angular/core';
import { inject, signal } from '@angular/core';
import { BehaviorSubject, type Observable, distinctUntilChanged } from 'rxjs';
import { MatchMediaService } from './match-media';

export type DisplaySize = 'phone' | 'tablet' | 'desktop';

type BySize<Value> = Readonly<Record<DisplaySize, Value>>;

const breakpoints: BySize<number> = { phone: 480, tablet: 800, desktop: 1024 };

/** Browsers take widths that differ by less than 1/64 px for equal. */
const GAP = 0.02;

interface DisplayState {
  readonly stream: BehaviorSubject<boolean>;
  readonly signal: WritableSignal<boolean>;
}

interface ObservedQuery {
  readonly list: MediaQueryList;
  readonly listener: (event: MediaQueryListEvent) => void;
}

/** Whether the window counts as a phone, a tablet or a desktop. Screens ask here, never measure. */
@Injectable({ providedIn: 'root' })
export class IsDisplayService implements OnDestroy {
  private readonly matchMediaService = inject(MatchMediaService);
  private readonly isDisplayState: BySize<DisplayState>;
  private readonly isDisplayQueries: readonly ObservedQuery[];

  readonly isPhoneSignal: Signal<boolean>;
  readonly isTabletSignal: Signal<boolean>;
  readonly isDesktopSignal: Signal<boolean>;

  constructor() {
    const lists = mapSizes((size) => this.matchMediaService.matchMedia(queryOf(size)));
    this.isDisplayState = mapSizes((size) => displayState(lists[size].matches));
    this.isDisplayQueries = sizes.map((size) => observe(lists[size], this.isDisplayState[size]));
    this.isPhoneSignal = this.isDisplayState.phone.signal.asReadonly();
    this.isTabletSignal = this.isDisplayState.tablet.signal.asReadonly();
    this.isDesktopSignal = this.isDisplayState.desktop.signal.asReadonly();
  }

  get isPhone(): boolean {
    return this.isDisplay('phone');
  }

  get isTablet(): boolean {
    return this.isDisplay('tablet');
  }

  get isDesktop(): boolean {
    return this.isDisplay('desktop');
  }

  isDisplay(size: DisplaySize): boolean {
    return this.isDisplayState[size].stream.value;
  }

  isDisplay$(size: DisplaySize): Observable<boolean> {
    return this.isDisplayState[size].stream.pipe(distinctUntilChanged());
  }

  ngOnDestroy(): void {
    for (const { list, listener } of this.isDisplayQueries) stopListening(list, listener);
  }
}

const sizes: readonly DisplaySize[] = ['phone', 'tablet', 'desktop'];

function mapSizes<Value>(valueOf: (size: DisplaySize) => Value): BySize<Value> {
  return { phone: valueOf('phone'), tablet: valueOf('tablet'), desktop: valueOf('desktop') };
}

function queryOf(size: DisplaySize): string {
  const largestFirst = [...sizes].sort((a, b) => breakpoints[b] - breakpoints[a]);
  const position = largestFirst.indexOf(size);
  const nextLarger = largestFirst[position - 1];
  const isSmallest = position === largestFirst.length - 1;
  const minimum = isSmallest ? [] : [`(min-width: ${breakpoints[size]}px)`];
  const maximum = nextLarger ? [`(max-width: ${breakpoints[nextLarger] - GAP}px)`] : [];
  return [...minimum, ...maximum].join(' and ');
}

function displayState(matches: boolean): DisplayState {
  return { stream: new BehaviorSubject(matches), signal: signal(matches) };
}

function observe(list: MediaQueryList, state: DisplayState): ObservedQuery {
  const listener = (event: MediaQueryListEvent): void => {
    state.stream.next(event.matches);
    state.signal.set(event.matches);
  };
  startListening(list, listener);
  return { list, listener };
}

/** Older web views know media-query lists only with listener functions of their own. */
function startListening(list: MediaQueryList, listener: ObservedQuery['listener']): void {
  if ('addEventListener' in list) list.addEventListener('change', listener);
  else (list as MediaQueryList).addListener(listener);
}

function stopListening(list: MediaQueryList, listener: ObservedQuery['listener']): void {
  if ('removeEventListener' in list) list.removeEventListener('change', listener);
  else (list as MediaQueryList).removeListener(listener);
}
