/** Switches for tests, such as "fresh" and "samples" in `?device=fresh,samples`. */
export const testSwitches = readTestSwitches();

function readTestSwitches(): ReadonlySet<string> {
  const switches = new Set(new URLSearchParams(location.search).get('device')?.split(','));
  // A link must never be able to erase a customer's device.
  if (!navigator.webdriver) switches.delete('fresh');
  return switches;
}

/**
 * The application takes its first screen from the path, and only "/" leads into it. What the
 * entry stands for, such as the back button's guard, outlives a reload.
 */
export function clearStartAddress(): void {
  history.replaceState(history.state, '', '/');
}
