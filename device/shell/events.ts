/** A plug-in that tells its listeners of events, in the manner of the native bridge. */
export class PluginEvents<Events extends object> {
  private readonly listeners = new Map<keyof Events, Set<(data: never) => void>>();

  async addListener<Name extends keyof Events>(
    name: Name,
    listener: (data: Events[Name]) => void,
  ): Promise<{ remove: () => Promise<void> }> {
    const known = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, known.add(listener));
    return { remove: async () => void known.delete(listener) };
  }

  async removeAllListeners(): Promise<void> {
    this.listeners.clear();
  }

  protected emit<Name extends keyof Events>(name: Name, data: Events[Name]): void {
    const known = this.listeners.get(name) as Set<(data: Events[Name]) => void> | undefined;
    for (const listener of [...(known ?? [])]) {
      if (known?.has(listener)) listener(data);
    }
  }
}
