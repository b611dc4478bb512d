import { eveningMotifs } from './evening-motifs';
import { indoorMotifs } from './indoor-motifs';
import { outdoorMotifs } from './outdoor-motifs';
import { portraitMotifs } from './portrait-motifs';
import { screenshot } from './screenshot';

export const motifs = {
  ...outdoorMotifs,
  ...indoorMotifs,
  ...portraitMotifs,
  ...eveningMotifs,
  laughingBoyMoving: portraitMotifs.laughingBoy,
  friendsAtNight: portraitMotifs.friends,
  screenshot,
};

export type MotifName = keyof typeof motifs;
