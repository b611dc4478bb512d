const LINE_END = 10;

/** Reads one line of a file after the other, as all of it may be more than a text can hold. */
export async function* linesOf(file: Blob): AsyncGenerator<string> {
  const reader = file.stream().getReader();
  let [start, read] = [0, 0];
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    const bytes = piece.value;
    for (let end = bytes.indexOf(LINE_END); end !== -1; end = bytes.indexOf(LINE_END, end + 1)) {
      yield await file.slice(start, read + end).text();
      start = read + end + 1;
    }
    read += bytes.length;
  }
  if (start === 0 || start < file.size) yield await file.slice(start).text();
}
