/** Creates once for each key, and keeps what came last. A failure is not kept. */
export class SharedResults<Value> {
  private readonly results = new Map<string, Promise<Value>>();

  constructor(private readonly most = Number.POSITIVE_INFINITY) {}

  get(key: string, create: () => Promise<Value>): Promise<Value> {
    const known = this.results.get(key);
    if (known) return known;
    const result = create().catch((error: unknown) => {
      this.results.delete(key);
      throw error;
    });
    this.results.set(key, result);
    this.forgetSurplus();
    return result;
  }

  private forgetSurplus(): void {
    const [first] = this.results.keys();
    if (first !== undefined && this.results.size > this.most) this.results.delete(first);
  }
}
