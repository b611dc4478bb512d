import { cdp, userEvent } from 'vitest/browser';
import { afterClick } from './after-click';

const tap = async (target: Element): Promise<void> => {
  const frame = window.frameElement?.getBoundingClientRect() ?? new DOMRect();
  const { x, y } = target.getBoundingClientRect();
  const point = { x: frame.x + x + 5, y: frame.y + y + 5 };
  const input = cdp() as { send(method: string, parameters: object): Promise<unknown> };
  await input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] });
  await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
};

it.each([
  ['mouse', (button: Element) => userEvent.click(button)],
  ['finger', tap],
])('waits for the end of a click by %s that takes the focus from a field', async (_, click) => {
  const heard: string[] = [];
  const [field, button] = ['input', 'button'].map((tag) => document.createElement(tag));
  if (!field || !button) throw new Error('There is nothing to click');
  document.body.append(field, button);
  onTestFinished(() => [field, button].forEach((each) => each.remove()));
  field.addEventListener('focusout', () => afterClick(() => heard.push('run')));
  button.addEventListener('click', () => heard.push('click'));
  field.focus();
  await click(button);
  await expect.poll(() => heard).toEqual(['click', 'run']);
});
