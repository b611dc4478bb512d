/** The photographs in our product pictures, each with the sample motif it was taken from. */
export const photographs = {
  lake: 'stillMorning',
  sailing: 'sailingDay',
  beach: 'whiteBeach',
  shore: 'restAtTheShore',
  fjord: 'fjordEvening',
  forest: 'autumnPath',
  family: 'family1',
  friends: 'friends',
  oldTown: 'oldTownEvening',
  poppy: 'poppies',
  cosmea: 'cosmea',
  winter: 'hutInTheSnow',
  cake: 'berryCake',
} as const;

export type PhotoName = keyof typeof photographs;
