type AnyClass = abstract new (...args: never[]) => object;

/** These tell a reader which part a class plays; they do nothing at run time and may be left out. */
const roleMarker = (_target: AnyClass): void => undefined;

export const StoreMarker = roleMarker;
export const QueryMarker = roleMarker;
/** A persistor is the only writer of its store. */
export const PersistorMarker = roleMarker;
export const ActionMarker = roleMarker;
export const RepositoryMarker = roleMarker;
export const ServiceMarker = roleMarker;
