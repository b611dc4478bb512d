/** What the page's address asked for when it was opened. */
interface StartAddress {
  /** Switches for tests, such as "fresh" and "samples" in `?device=fresh,samples`. */
  readonly switches: ReadonlySet<string>;
  /** The query as it was, for features that were asked to open something. */
  readonly query: URLSearchParams;
}

function readStartAddress(): StartAddress {
  const query = new URLSearchParams(location.search);
  const switches = new Set(query.get('device')?.split(','));
  // A link must never be able to erase a customer's device.
  if (!navigator.webdriver) switches.delete('fresh');
  return { switches, query };
}

export const startAddress = readStartAddress();

/**
 * The application takes its first screen from the path, and only "/" leads into it. What the
 * entry stands for, such as the back button's guard, outlives a reload.
 */
export function clearStartAddress(): void {
  history.replaceState(history.state, '', '/');
}
