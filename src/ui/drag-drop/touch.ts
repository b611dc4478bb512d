export function findTouchById(event: TouchEvent, identifier: number): Touch | undefined {
  return Array.from(event.changedTouches).find((touch) => touch.identifier === identifier);
}
