type AnyClass = abstract new (...args: never[]) => object;

/** These tell a reader which part a class plays; they do nothing at run time and may be left out. */
const roleMarker = (_target: AnyClass): void => undefined;

export const StoreMarker = roleMarker;
/** @public */
export const QueryMarker = roleMarker;
/** A persistor is the only writer of its store. */
export const PersistorMarker = roleMarker;
/** @public */
export const ActionMarker = roleMarker;
/** @public */
export const RepositoryMarker = roleMarker;
/** @public */
export const ServiceMarker = roleMarker;
