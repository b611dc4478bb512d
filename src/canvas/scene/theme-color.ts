/** Canvases know no custom properties: answers the colour that one of the theme has now. */
export function themeColor(name: `--color-${string}`): string {
  return getComputedStyle(document.documentElement).getPropertyValue(name);
}
