import { openOutsideAddressesBeside } from './outside-links';

/** What a browser calls that tells of no navigation before it happens. */
function clickListener(): EventListener {
  const navigation = Object.getOwnPropertyDescriptor(globalThis, 'navigation') ?? {};
  Reflect.deleteProperty(globalThis, 'navigation');
  const listen = vi.spyOn(globalThis, 'addEventListener').mockReturnValue(undefined);
  openOutsideAddressesBeside();
  const [[type, listener] = []] = listen.mock.calls;
  listen.mockRestore();
  Object.defineProperty(globalThis, 'navigation', navigation);
  expect(type).toBe('click');
  return listener as EventListener;
}

it.each([
  ['https://print.example/help', '_blank'],
  ['/dashboard', ''],
  ['mailto:hello@print.example', ''],
])('opens a link to %s in the window "%s"', (href, target) => {
  const link = document.createElement('a');
  link.href = href;
  link.append(document.createElement('span'));
  link.addEventListener('click', clickListener());

  link.firstElementChild?.dispatchEvent(new MouseEvent('click', { bubbles: true }));

  expect(link.target).toBe(target);
});
