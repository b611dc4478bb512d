import { eveningMotifs } from './evening-motifs';
import { indoorMotifs } from './indoor-motifs';
import { outdoorMotifs } from './outdoor-motifs';
import { portraitMotifs } from './portrait-motifs';

export const motifs = {
  ...outdoorMotifs,
  ...indoorMotifs,
  ...portraitMotifs,
  ...eveningMotifs,
  laughingBoyMoving: portraitMotifs.laughingBoy,
  friendsAtNight: portraitMotifs.friends,
};

export type MotifName = keyof typeof motifs;
