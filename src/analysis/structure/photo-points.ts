import { inject, Injectable } from '@angular/core';
import type { PhotoAnalysisData } from '@/model/project/photo';
import { type PointDefinition, PointDefinitionProvider } from './point-definition-provider';

/** What a photo shows, in points: people and landscapes earn some, receipts and blur lose some. */
@Injectable({ providedIn: 'root' })
export class ImageValueCalculator {
  private readonly pointDefinitionProvider = inject(PointDefinitionProvider);

  calculatePoints(analysisData: PhotoAnalysisData): number {
    const { rules } = this.pointDefinitionProvider.definition;
    return sumOf(rules, ({ feature, min, max, points }) => {
      const value = featureOf(analysisData, feature);
      return value > min && value <= max ? points : 0;
    });
  }
}

/** How well a photo was taken, compared with the usual one. */
@Injectable({ providedIn: 'root' })
export class ImageQualityCalculator {
  private readonly pointDefinitionProvider = inject(PointDefinitionProvider);

  calculateQuality(analysisData: PhotoAnalysisData): number {
    const { qualityComponents } = this.pointDefinitionProvider.definition;
    return sumOf(qualityComponents, (component) => contributionOf(component, analysisData));
  }
}

type QualityComponent = PointDefinition['qualityComponents'][number];

function contributionOf(component: QualityComponent, analysisData: PhotoAnalysisData): number {
  const { feature, mean, std, weight, absPreProcessing } = component;
  const deviation = (featureOf(analysisData, feature) - mean) / std;
  if (!Number.isFinite(deviation)) return 0;
  return (absPreProcessing ? Math.abs(deviation) : deviation) * weight;
}

/** Not a number where the device did not measure the feature. */
function featureOf(analysisData: PhotoAnalysisData, path: readonly string[]): number {
  let value: unknown = analysisData;
  for (const name of path) value = (value as Record<string, unknown> | null | undefined)?.[name];
  return typeof value === 'number' ? value : Number.NaN;
}

function sumOf<T>(list: readonly T[], valueOf: (element: T) => number): number {
  return list.reduce((sum, element) => sum + valueOf(element), 0);
}
