interface ListenerRequest<Events> {
  readonly eventName: keyof Events;
}

type Listener = (data: unknown) => void;

/** A plug-in that tells its listeners of events, called as the native bridge calls it. */
export class PluginEvents<Events extends object> {
  private readonly listeners = new Map<string, { event: keyof Events; listener: Listener }>();

  /** Answers the number under which the listener is removed again. */
  async addListener({ eventName }: ListenerRequest<Events>, listener: Listener): Promise<string> {
    const callbackId = crypto.randomUUID();
    this.listeners.set(callbackId, { event: eventName, listener });
    return callbackId;
  }

  async removeListener({ callbackId }: { callbackId: string }): Promise<void> {
    this.listeners.delete(callbackId);
  }

  async removeAllListeners(): Promise<void> {
    this.listeners.clear();
  }

  protected emit<Name extends keyof Events>(name: Name, data: Events[Name]): void {
    for (const [callbackId, { event, listener }] of [...this.listeners]) {
      if (event === name && this.listeners.has(callbackId)) listener(data);
    }
  }
}
