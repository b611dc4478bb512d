import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { AnalysisCancelledException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import type { LoadedPhoto } from '@/model/project/photo';
import { AiBridge } from './ai-bridge';
import { AnalysisActions, AnalysisQuery } from './analysis-store';

/** Analyses the photos of a new project. A run goes on whatever screen is open. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeImageAnalysisService')
export class NativeImageAnalysisService {
  private readonly appInfoApi = inject(AppInfoApi);
  private readonly aiBridge = inject(AiBridge);
  private readonly logger = inject(Logger);
  private readonly analysisQuery = inject(AnalysisQuery);
  private readonly analysisActions = inject(AnalysisActions);

  /** Ends quietly once the store was reset; a failure leaves nothing of the run. */
  async analyzeImages(photos: readonly LoadedPhoto[]): Promise<void> {
    this.logger.info(this, 'running analysis with', photos.length, 'images');
    this.analysisActions.startAnalysis(photos.length);
    try {
      await this.runAnalysis(photos);
      this.logger.info(this, 'finished analysis');
      this.analysisActions.finishAnalysis();
    } catch (error) {
      if (error instanceof AnalysisCancelledException) {
        this.logger.info(this, 'Analysis cancelled');
        return;
      }
      this.analysisActions.reset();
      throw error;
    }
  }

  private async runAnalysis(photos: readonly LoadedPhoto[]): Promise<void> {
    const concurrency = await this.appInfoApi.getCoreCount();
    const isCancelled$ = this.analysisQuery.isRunning$
      .asObservable()
      .pipe(map((isRunning) => !isRunning));
    await this.aiBridge
      .analyzeImages$(photos, { concurrency, isCancelled$ })
      .forEach((photo) => this.analysisActions.addAnalyzedPhoto(photo));
  }
}
