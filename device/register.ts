import { toDeviceError } from './errors';

type PluginMethod = (options: unknown, callback?: unknown) => unknown;

interface PluginHeader {
  readonly name: string;
  readonly methods: readonly { readonly name: string; readonly rtype: 'callback' }[];
}

/** The shell's side of the native bridge, as the bridge's library looks for it. */
interface NativeBridge {
  PluginHeaders?: PluginHeader[];
  nativeCallback?: typeof callPlugin;
}

declare global {
  var CapacitorCustomPlatform: { readonly name: string } | undefined;
  var Capacitor: NativeBridge | undefined;
}

const plugins = new Map<string, object>();

/**
 * Offers a plug-in to the application, which finds it under this name. Its calls take one argument
 * and perhaps a callback, and answer promises.
 */
export function registerDevicePlugin(name: string, plugin: object): void {
  plugins.set(name, plugin);
  globalThis.CapacitorCustomPlatform ??= { name: 'android' };
  const bridge = (globalThis.Capacitor ??= {});
  bridge.nativeCallback = callPlugin;
  bridge.PluginHeaders ??= [];
  bridge.PluginHeaders.push({
    name,
    methods: methodNames(plugin).map((method) => ({ name: method, rtype: 'callback' })),
  });
}

/** Every failure leaves the device with a code, a message and data. */
async function callPlugin(
  name: string,
  method: string,
  options: unknown,
  callback?: unknown,
): Promise<unknown> {
  const plugin = plugins.get(name) as Record<string, PluginMethod>;
  try {
    return await plugin[method]?.(options, callback);
  } catch (error) {
    throw hasTextCode(error) ? error : toDeviceError(error);
  }
}

const hasTextCode = (error: unknown): boolean =>
  error instanceof Error && 'code' in error && typeof error.code === 'string';

/** Those of a plain object as well as those of a class and its ancestors. */
function methodNames(plugin: object): string[] {
  const names = new Set<string>();
  for (let part = plugin; part !== Object.prototype; part = Object.getPrototypeOf(part) as object) {
    for (const name of Object.getOwnPropertyNames(part)) names.add(name);
  }
  names.delete('constructor');
  return [...names].filter((name) => typeof Reflect.get(plugin, name) === 'function');
}
