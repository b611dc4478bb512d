import { overviewPageSizeStyle, overviewPageWidthPx } from './page-size';

const pageOf = (width: number, height: number) => ({ bounds: { width, height } });
const spread = pageOf(600, 300);
const half = pageOf(300, 300);

describe('the pages of a project', () => {
  it('have one scale', () => {
    const pages = [half, spread];
    expect(overviewPageSizeStyle(spread, pages)).toEqual({ width: '100%', paddingTop: '50%' });
    expect(overviewPageSizeStyle(half, pages)).toEqual({ width: '50%', paddingTop: '50%' });
  });

  it.each([
    ['wide', spread, 800, '940px'],
    ['high', pageOf(300, 600), 800, '330px'],
    ['high', pageOf(300, 600), 200, '140px'],
  ])('leave room around themselves, also %s ones (%#)', (_, page, containerHeight, width) => {
    expect(overviewPageWidthPx(page, [page], 1000, containerHeight)).toEqual({ width });
  });
});
