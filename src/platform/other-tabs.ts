/** Only browsers have tabs. */
export function startAnewWhenRemoved(_key: string, _stop: () => void): void {}
