export interface EdgeScrollingProps {
  /** The height of the app bar, in px, which may lie over the top of the reference. */
  readonly appBarHeight: number;
  /** The share of the height at the top that scrolls up. */
  readonly topScrollingStartPercent: number;
  /** The share of the height at the bottom that scrolls down. */
  readonly bottomScrollingEndPercent: number;
  /** The share of the target's visible height that one step scrolls. */
  readonly percentageOfScreenToScroll: number;
  /** In seconds. */
  readonly timeBetweenScrolls: number;
  readonly scrollTarget: HTMLElement | undefined;
  /** What the pointer is measured against; the scroll target if there is none. */
  readonly sizeReference: HTMLElement | undefined;
}

const defaultProps: EdgeScrollingProps = {
  appBarHeight: 55,
  topScrollingStartPercent: 0.15,
  bottomScrollingEndPercent: 0.15,
  percentageOfScreenToScroll: 0.25,
  timeBetweenScrolls: 0.75,
  scrollTarget: undefined,
  sizeReference: undefined,
};

/** How much further each step goes than the one before it, and the longest of all than the first. */
const GROWTH = 1.5;
const LONGEST = 8;

/** Scrolls a container while something is dragged near its upper or lower edge, faster by and by. */
export class EdgeScrolling {
  private readonly props: EdgeScrollingProps;
  private lastScrolledTime = 0;
  private direction = 0;
  private stepsInDirection = 0;

  constructor(props: Partial<EdgeScrollingProps> = {}) {
    this.props = { ...defaultProps, ...props };
  }

  /** Takes a height in the viewport and the time of the animation frame. */
  handleEdgeAutoscroll(y: number, frameTime: number): void {
    const { scrollTarget, timeBetweenScrolls } = this.props;
    const secondsSinceLast = (frameTime - this.lastScrolledTime) / 1000;
    if (!scrollTarget || secondsSinceLast < timeBetweenScrolls) return;
    this.lastScrolledTime = frameTime;
    const top = this.nextStep(this.directionAt(y)) * scrollTarget.clientHeight;
    if (top !== 0) scrollTarget.scrollBy({ top, left: 0, behavior: 'smooth' });
  }

  /** A share of the visible height. The first two steps are short, for whoever needs no more. */
  private nextStep(direction: -1 | 0 | 1): number {
    this.stepsInDirection = direction === this.direction ? this.stepsInDirection + 1 : 0;
    this.direction = direction;
    const growth = Math.min(GROWTH ** Math.max(0, this.stepsInDirection - 1), LONGEST);
    return direction * growth * this.props.percentageOfScreenToScroll;
  }

  /** Keeps the container from panning under the finger. */
  start(): void {
    if (this.props.scrollTarget) this.props.scrollTarget.style.touchAction = 'none';
  }

  stop(): void {
    if (this.props.scrollTarget) this.props.scrollTarget.style.touchAction = '';
  }

  /** Measured between the edges that are in view below the app bar. */
  private directionAt(y: number): -1 | 0 | 1 {
    const { appBarHeight, scrollTarget, sizeReference } = this.props;
    const reference = (sizeReference ?? scrollTarget)?.getBoundingClientRect() ?? new DOMRect();
    const top = Math.max(reference.top, appBarHeight);
    const bottom = Math.min(reference.bottom, window.innerHeight);
    const position = (y - top) / (bottom - top);
    if (position < this.props.topScrollingStartPercent) return -1;
    return position > 1 - this.props.bottomScrollingEndPercent ? 1 : 0;
  }
}
