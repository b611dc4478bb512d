export function createElement<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  properties: Partial<HTMLElementTagNameMap[Name]> = {},
  ...children: readonly (Node | string)[]
): HTMLElementTagNameMap[Name] {
  const element = Object.assign(document.createElement(name), properties);
  element.append(...children);
  return element;
}

export function createButton(label: string, act: () => unknown, className = ''): HTMLButtonElement {
  const button = createElement('button', { type: 'button', className }, label);
  button.addEventListener('click', () => void act());
  return button;
}
