/** All of the width that a photo has, in per cent. */
interface Swipe {
  /** Negative to the left. */
  readonly distance: number;
  /** In milliseconds. */
  readonly duration: number;
}

const FAR = 30;
const SHORT = 3;
const FAST = 0.04;
const LONGEST_FLICK = 200;

/** Either far, whatever time it takes, or short and quick. */
export function isSwipe({ distance, duration }: Swipe): boolean {
  const length = Math.abs(distance);
  const isFlick = length > SHORT && duration < LONGEST_FLICK && length / duration > FAST;
  return length > FAR || isFlick;
}
