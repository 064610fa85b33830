const body = globalThis.document?.body;

/** The size of the phone-wide frame that the page gives the app, read once when the app loads. */
export const appWindow = { width: body?.clientWidth || 390, height: body?.clientHeight || 844 };
