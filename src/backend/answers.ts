/** The few shapes in which the built-in backend answers, the same as the hosted one's. */
import type { Answer, BackendError } from "./client";

export const okResult = <Data>(data: Data): Answer<Data> => ({ data, error: null });

const failure = (error: BackendError): Answer<null> => ({ data: null, error });

export const refused = (word: string): Answer<null> =>
  failure({ message: word, code: "P0001", details: null, hint: null });

export const denied = (message: string, code: string): Answer<null> => failure({ message, code });

/** As when the connection is lost. */
export const unreached = (): Answer<null> => denied("TypeError: Failed to fetch", "");

/** In the text of the failure below. */
export const NO_ROOM = "storage_full";

const full = `Failed to fetch: ${NO_ROOM}`;

/** The device has no room left for what the call changed. Whoever asked waits and tries again, as without a connection. */
export const unstored = (): Answer<null> => denied(full, "");

export const nobody = { user: null, session: null };

export const authError = (message: string, status = 400): Answer<typeof nobody> => ({
  data: nobody,
  error: { message, status, name: "AuthApiError" },
});

export const authUnreached = <Data>(data: Data, message = "Failed to fetch"): Answer<Data> => ({
  data,
  error: { message, status: 0, name: "AuthRetryableFetchError" },
});

export const authUnstored = <Data>(data: Data): Answer<Data> => authUnreached(data, full);
