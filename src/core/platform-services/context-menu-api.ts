/** The desktop host's own context menu. Inject it as optional: only that host has one. */
export abstract class ContextMenuApi {
  abstract showTextEditorContextmenu(): Promise<void>;
}
