import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { valueOf$ } from '@/core/state/value-observable';
import type { LoadedPhoto } from '@/model/project/photo';

interface AnalysisState {
  readonly phase: 'idle' | 'running' | 'finished';
  /** How many photos the run has. */
  readonly total: number;
  /** In the order in which their analyses ended. */
  readonly analyzedPhotos: readonly LoadedPhoto[];
}

@Injectable({ providedIn: 'root' })
class AnalysisStore extends Store<AnalysisState> {
  constructor() {
    super('analysis', 'coming-project', { phase: 'idle', total: 0, analyzedPhotos: [] });
  }
}

/** How far the analysis of the selected photos has come. */
@Injectable({ providedIn: 'root' })
export class AnalysisQuery extends Query<AnalysisState> {
  constructor() {
    super(inject(AnalysisStore));
  }

  readonly phase = computed(() => this.state().phase);
  readonly isFinished = computed(() => this.phase() === 'finished');
  readonly isRunning$ = valueOf$(this, ({ phase }) => phase === 'running');

  readonly total = computed(() => this.state().total);
  readonly analyzedPhotos = computed(() => this.state().analyzedPhotos);
  /** In whole percent. */
  readonly progress = computed(() => {
    const [analyzed, total] = [this.analyzedPhotos().length, this.total()];
    return total === 0 ? 0 : Math.round((analyzed / total) * 100);
  });
}

@Injectable({ providedIn: 'root' })
export class AnalysisActions {
  private readonly store = inject(AnalysisStore);

  startAnalysis(total: number): void {
    this.store.update({ phase: 'running', total, analyzedPhotos: [] });
  }

  addAnalyzedPhoto(photo: LoadedPhoto): void {
    this.store.update({ analyzedPhotos: [...this.store.getValue().analyzedPhotos, photo] });
  }

  finishAnalysis(): void {
    this.store.update({ phase: 'finished' });
  }

  /** Also ends the run that goes on. */
  reset(): void {
    this.store.reset();
  }
}
