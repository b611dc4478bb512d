import type { Colour, Picture } from '../darkroom/picture';
import type { Land, LandPlan } from './land';
import type { Sky } from './sky';

export interface View {
  /** Height of the camera above the ground or the water it stands on, in metres. */
  readonly cameraHeight: number;
  /** Where the horizon lies: 0 at the top, 1 at the bottom. */
  readonly horizon: number;
  /** Focal length as a share of the picture's long side. */
  readonly focus: number;
}

export interface Air {
  /** Metres after which two thirds of a mountain are lost in haze. */
  readonly sight: number;
  readonly mistTop: number;
  readonly mist: number;
  readonly mistColour: Colour;
}

export interface Water {
  readonly deep: Colour;
  readonly shallow: Colour;
  /** Steepness of the waves: 0.004 a still lake, 0.06 a windy sea. */
  readonly waves: number;
  /** Metres from wave to wave. */
  readonly waveLength: number;
  readonly foam: number;
}

export interface LandscapeScene {
  readonly land: LandPlan;
  readonly sky: Sky;
  readonly view: View;
  readonly air: Air;
  readonly water: Water;
  /** Light from the whole sky that fills the shadows. */
  readonly shadeLight: Colour;
}

/** One projection of the scene: the photograph itself or its mirror image in the water. */
export interface Projection {
  readonly picture: Picture;
  readonly focal: number;
  readonly horizonRow: number;
  readonly eye: number;
  /** How much of each pixel is water, how deep that is, and the distance of each pixel. */
  readonly waterShare: Float32Array;
  readonly depth: Float32Array;
  readonly distance: Float32Array;
}

export interface Photograph extends Projection {
  readonly scene: LandscapeScene;
  readonly land: Land;
}
