const steps: Readonly<Record<string, 1 | -1>> = {
  ArrowDown: 1,
  ArrowRight: 1,
  ArrowUp: -1,
  ArrowLeft: -1,
};

/** An arrow key moves on to the neighbour of the focused element, round the ends, and chooses it. */
export function chooseNeighbour(event: KeyboardEvent, elements: readonly HTMLElement[]): void {
  const step = steps[event.key];
  const place = elements.findIndex((element) => element === event.target);
  const next = step && place >= 0 ? elements.at((place + step) % elements.length) : undefined;
  if (!next) return;
  event.preventDefault();
  next.focus();
  next.click();
}
