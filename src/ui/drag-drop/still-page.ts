const SELECTION_STYLES = ['user-select', '-webkit-user-select', '-moz-user-select'];

/** Keeps texts from being selected and the page from zooming until the answered function runs. */
export function keepPageStill(): () => void {
  const { style } = document.body;
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  const content = viewport?.content;
  for (const name of SELECTION_STYLES) style.setProperty(name, 'none');
  if (viewport) viewport.content = ['user-scalable=no', content].filter(Boolean).join(', ');
  return () => {
    for (const name of SELECTION_STYLES) style.removeProperty(name);
    if (viewport) viewport.content = content ?? '';
  };
}
