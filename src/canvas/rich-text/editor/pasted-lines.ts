const BLOCKS =
  /^(address|article|aside|blockquote|body|d[dlt]|div|fig(caption|ure)|footer|form|h[1-6r]|header|li|main|nav|[ou]l|p|pre|section|table|t(body|foot|head|r))$/i;
const CELLS = /^t[dh]$/i;
const UNSEEN = /^(script|style|title)$/i;
/** Of several, only one is seen. */
const BLANKS = /[ \t\r\n\f]+/g;
/** As wide as a letter. Unlike other blanks it is kept. */
const BETWEEN_CELLS = '\u2003';

/** Offices write a vertical tab for a new line in the same paragraph. */
export function linesOf(plainText: string): readonly string[] {
  return plainText.split(/\r\n?|[\n\v]/);
}

/**
 * What was copied elsewhere, with a paragraph for each line that was seen there. Only the plain text
 * tells where blank lines were, for a page may leave room between its paragraphs or not.
 */
export function linesAsParagraphs(html: string, plainText: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  if (body.querySelector('[data-pm-slice]')) return html;
  for (const list of body.querySelectorAll('ol')) writeNumbers(list);
  const reader = new LineReader();
  reader.read(body);
  return withBlankLines(reader.lines, linesOf(plainText.trim()))
    .map(({ outerHTML }) => outerHTML)
    .join('');
}

/** Browsers draw those of a list, so that they are no letters. */
function writeNumbers(list: HTMLOListElement): void {
  if (list.style.listStyleType === 'none') return;
  const items = [...list.children].filter(({ nodeName }) => nodeName === 'LI');
  for (const [index, item] of items.entries()) {
    const letters = firstLettersIn(item);
    if (letters) letters.data = `${list.start + index}. ${letters.data.trimStart()}`;
  }
}

function firstLettersIn(element: Element): Text | undefined {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const text = walker.currentNode as Text;
    if (text.data.trim()) return text;
  }
  return undefined;
}

function withBlankLines(
  lines: readonly HTMLElement[],
  seen: readonly string[],
): readonly HTMLElement[] {
  const written = lines.filter(({ textContent }) => textContent.trim());
  if (written.length !== seen.filter((line) => line.trim()).length) return lines;
  const next = written.values();
  return seen.map((line) => (line.trim() && next.next().value) || document.createElement('p'));
}

class LineReader {
  readonly lines: HTMLElement[] = [];
  private line: HTMLElement | undefined;

  /** Is told which elements around the node style its letters, the nearest first. */
  read(node: Node, styling: readonly Element[] = []): void {
    if (node instanceof Text) this.readText(node, styling);
    else if (node instanceof HTMLElement && !UNSEEN.test(node.nodeName)) {
      this.readElement(node, styling);
    }
  }

  private readElement(element: HTMLElement, styling: readonly Element[]): void {
    const { nodeName, childNodes } = element;
    const [isBlock, isCell] = [BLOCKS, CELLS].map((names) => names.test(nodeName));
    if (isBlock) this.line = undefined;
    if (isCell) this.line?.append(BETWEEN_CELLS);
    if (nodeName === 'BR') this.endLine(element);
    const inside = isBlock || isCell ? styling : [element, ...styling];
    for (const child of childNodes) this.read(child, inside);
    if (isBlock) this.line = undefined;
  }

  private readText(node: Text, styling: readonly Element[]): void {
    const lines = keepsBlanks(node)
      ? linesOf(node.data.replaceAll('  ', '\u00A0 '))
      : [node.data.replace(BLANKS, ' ')];
    for (const [index, text] of lines.entries()) {
      if (index > 0) this.endLine(node);
      if (!this.line && (text === '' || text === ' ')) continue;
      this.line ??= this.begin(node);
      this.line.append(styled(text, styling));
    }
  }

  /** One that has not begun is a blank line. */
  private endLine(node: Node): void {
    if (!this.line) this.begin(node);
    this.line = undefined;
  }

  private begin({ parentElement }: Node): HTMLElement {
    const line = document.createElement('p');
    const aligned = parentElement?.closest<HTMLElement>('[style*="text-align"]');
    if (aligned) line.style.textAlign = aligned.style.textAlign;
    this.lines.push(line);
    return line;
  }
}

function keepsBlanks({ parentElement }: Text): boolean {
  const element = parentElement?.closest<HTMLElement>('pre, [style*="white-space"]');
  return !!element && /^(pre|break)/.test(element.style.whiteSpace || 'pre');
}

function styled(text: string, styling: readonly Element[]): Node {
  return styling.reduce<Node>((inner, element) => {
    const outer = element.cloneNode();
    outer.appendChild(inner);
    return outer;
  }, new Text(text));
}
