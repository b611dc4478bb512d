type Feature = readonly [string] | readonly [string, string];

const rule = (feature: Feature, min: number, max: number, points: number) => ({
  feature,
  min,
  max,
  points,
});

const quality = (feature: Feature, mean: number, std: number, weight: number, either = false) => ({
  feature,
  mean,
  std,
  weight,
  absPreProcessing: either,
});

/** How the photo analysis weighs what it has measured; times are seconds. */
export const pointDefinition = {
  maxGroupTimeDistance: 600,
  distanceForSmallerTimeDistance: 20,
  groupThresholdSmallerTimeDistance: 220,
  groupThresholdLargerTimeDistance: 150,
  /** Photos below it stay out of a new project. */
  pointThreshold: 0,
  rules: [
    rule(['face', 'count'], 0, 2, 30),
    rule(['face', 'count'], 2, 12, 35),
    rule(['face', 'count'], 12, 1000, 20),
    rule(['face', 'largest'], 0.03, 0.5, 10),
    rule(['content', 'landscape'], 0.4, 1, 20),
    rule(['aesthetic', 'good'], 0.35, 0.6, 10),
    rule(['aesthetic', 'good'], 0.6, 1, 25),
    rule(['colorfulness'], 25, 200, 5),
    rule(['content', 'document'], 0.6, 1, -80),
    rule(['blur'], -1, 1.1, -40),
    rule(['exposure'], -1.1, -0.8, -60),
    rule(['exposure'], 0.85, 1.1, -60),
  ],
  qualityComponents: [
    quality(['blur'], 2.4, 0.6, 1),
    quality(['aesthetic', 'good'], 0.5, 0.2, 0.8),
    quality(['colorfulness'], 38, 18, 0.3),
    quality(['face', 'largest'], 0.03, 0.06, 0.4),
    // Too dark is as bad as too bright.
    quality(['exposure'], -0.1, 0.25, -0.6, true),
  ],
};
