/** The theme's values where it has them, so that the device looks like a part of the house. */
export const sheetStyles = /* css */ `
  :host {
    --surface: var(--color-surface, #ffffff);
    --paper: var(--color-paper, #faf8f5);
    --sand: var(--color-sand-soft, #f3eee6);
    --ink: var(--color-ink, #22282b);
    --ink-soft: var(--color-ink-soft, #565e61);
    --line: var(--color-line, #e6dfd5);
    --primary: var(--color-primary, #1d5b52);
    --primary-strong: var(--color-primary-strong, #15463f);
    --on-primary: var(--color-on-primary, #ffffff);
    --scrim: var(--color-behind-dialog, rgb(27 33 34 / 0.6));
    --shadow: var(--shadow-floating, 0 20px 56px rgb(52 44 34 / 0.2));
    --fast: var(--duration-normal, 160ms);
    --round: var(--radius-round, 999px);
    color: var(--ink);
    font: 1rem / 1.5 var(--font-text, system-ui, sans-serif);
  }

  * { box-sizing: border-box; }
  h1, h2, p, ul { margin: 0; padding: 0; }
  h1 { font: 500 1.375rem / 1.2 var(--font-display, Georgia, serif); }
  h2 { font-size: 1rem; font-weight: 650; }
  p { color: var(--ink-soft); text-wrap: pretty; }
  :focus-visible { outline: 2px solid var(--primary); outline-offset: 2px; }

  button {
    min-height: 2.75rem;
    padding: 0.5rem 0.875rem;
    border: 1px solid var(--line);
    border-radius: var(--round);
    background: var(--surface);
    color: var(--primary);
    font: 550 0.9375rem / 1.25 var(--font-text, system-ui, sans-serif);
    cursor: pointer;
    transition: background-color var(--fast);
  }
  button:hover { background: var(--sand); }
  button.primary { border-color: transparent; background: var(--primary); color: var(--on-primary); }
  button.primary:hover { background: var(--primary-strong); }

  dialog { border: 0; color: inherit; background: var(--surface); overscroll-behavior: contain; }
  dialog::backdrop { background: var(--scrim, rgb(27 33 34 / 0.6)); }

  .notice {
    inset: 0;
    width: 100vw;
    height: 100dvh;
    max-width: none;
    max-height: none;
    padding: 1.5rem;
    background: var(--paper);
    text-align: center;
  }
  .notice[open] { display: grid; align-content: center; justify-items: center; gap: 1rem; }
  .notice h1 { font-size: 1.875rem; }
  .notice p { max-width: 30rem; margin-bottom: 0.5rem; white-space: pre-line; }

  .sheet {
    width: min(27rem, 100vw - 1.5rem);
    max-width: none;
    max-height: calc(100dvh - 1.5rem);
    margin: auto auto 0.75rem 0.75rem;
    padding: 0;
    border-radius: var(--radius-xl, 24px);
    box-shadow: var(--shadow);
    animation: appear var(--fast) ease-out;
    overflow: hidden;
  }
  .sheet[open] { display: flex; }
  .sheet.question { margin: auto; }
  .content {
    flex: 1;
    display: grid;
    padding: 1.5rem;
    gap: 1.5rem;
    /* A scrollbar of the sheet itself would take its round corners. */
    overflow: auto;
    overscroll-behavior: contain;
  }
  header { display: flex; align-items: center; justify-content: space-between; }
  section { display: grid; gap: 0.75rem; }
  section + section { padding-top: 1.5rem; border-top: 1px solid var(--line); }
  .question h2 { font: 500 1.375rem / 1.2 var(--font-display, Georgia, serif); }

  .close { position: relative; width: 2.75rem; margin: -0.5rem; padding: 0; border: 0; }
  .close::before, .close::after {
    content: '';
    position: absolute;
    top: 50%;
    left: 50%;
    width: 1.125rem;
    height: 2px;
    border-radius: 1px;
    background: var(--ink-soft);
    translate: -50% -50%;
    rotate: 45deg;
  }
  .close::after { rotate: -45deg; }

  .handle {
    position: fixed;
    /* A dialog may ask for room on the device, which is made here. */
    z-index: calc(var(--layer-dialog, 1029) + 1);
    /* Below all headers, and above the buttons with which small screens turn pages. */
    top: 25vh;
    left: 0;
    width: 14px;
    height: 3.5rem;
    min-height: 0;
    padding: 0;
    border-left: 0;
    border-radius: 0 0.75rem 0.75rem 0;
    box-shadow: var(--shadow-low, 0 2px 8px rgb(52 44 34 / 0.1));
    opacity: 0.75;
    transition: width var(--fast), opacity var(--fast);
  }
  .handle::before {
    content: '';
    position: absolute;
    inset: 35% 40%;
    border-radius: 1px;
    background: var(--ink-soft);
  }
  .handle::after { content: ''; position: absolute; inset: 0 -10px 0 0; }
  /* The designer's tabs are named close to the edge. */
  @media (min-width: 64rem) {
    .handle { width: 5px; }
  }
  .handle:hover, .handle:focus-visible { width: 1.5rem; opacity: 1; }

  progress { width: 100%; height: 0.5rem; appearance: none; border: 0; }
  progress { border-radius: var(--round); background: var(--sand); overflow: hidden; }
  progress::-webkit-progress-bar { background: var(--sand); }
  progress::-webkit-progress-value { background: var(--primary); transition: width var(--fast); }
  progress::-moz-progress-bar { background: var(--primary); }

  .device-actions { display: flex; flex-wrap: wrap; gap: 0.5rem; }
  .question .device-actions { display: grid; }
  .device-gallery, .device-storage { display: grid; gap: 1rem; }
  details { color: var(--ink-soft); }
  details + details { margin-top: -1rem; }
  summary { padding-block: 0.625rem; cursor: pointer; }
  details p { max-height: 9rem; overflow-y: auto; font-size: 0.875rem; white-space: pre-line; }
  .device-photos { display: grid; grid-template-columns: repeat(4, 1fr); gap: 0.375rem; }
  .device-photos:empty { display: none; }
  .device-photos img { width: 100%; aspect-ratio: 1; object-fit: cover; border-radius: 8px; }
  .device-albums { display: grid; gap: 0.5rem; list-style: none; }
  .device-albums li {
    display: grid;
    grid-template-columns: 3rem 1fr auto;
    align-items: center;
    column-gap: 0.75rem;
  }
  .device-albums img {
    grid-row: span 2;
    width: 3rem;
    height: 3rem;
    object-fit: cover;
    border-radius: 8px;
  }
  .device-albums span { grid-column: 2; color: var(--ink-soft); font-size: 0.875rem; }
  .device-albums button { grid-area: 1 / 3 / span 2; }

  @keyframes appear { from { opacity: 0; translate: 0 0.5rem; } }
  @media (prefers-reduced-motion: reduce) {
    *, ::before, ::after { animation: none !important; transition: none !important; }
  }
  @media (max-width: 30rem) {
    .sheet, .sheet.question { margin: auto 0.75rem 0.75rem; }
  }
`;
