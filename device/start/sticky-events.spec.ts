import { makeDeviceReadySticky } from './sticky-events';

describe('deviceready', () => {
  it('reaches those who listened before and those who come later, each once', async () => {
    const page = document.implementation.createHTMLDocument();
    const early = vi.fn();
    const late = vi.fn();
    const fire = makeDeviceReadySticky(page);

    page.addEventListener('deviceready', early);
    expect(early).not.toHaveBeenCalled();
    fire();
    page.addEventListener('deviceready', late, { once: true });
    await Promise.resolve();

    expect(early).toHaveBeenCalledOnce();
    expect(late).toHaveBeenCalledOnce();
  });
});
