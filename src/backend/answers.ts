/** The few shapes in which the built-in backend answers, the same as the hosted one's. */
import type { Answer, BackendError } from "./client";

export const okResult = <Data>(data: Data): Answer<Data> => ({ data, error: null });

const failure = (error: BackendError): Answer<null> => ({ data: null, error });

export const refused = (word: string): Answer<null> =>
  failure({ message: word, code: "P0001", details: null, hint: null });

export const denied = (message: string, code: string): Answer<null> => failure({ message, code });

/** As when the connection is lost. */
export const unreached = (): Answer<null> => denied("TypeError: Failed to fetch", "");

export const nobody = { user: null, session: null };

export const authError = (message: string, status = 400): Answer<typeof nobody> => ({
  data: nobody,
  error: { message, status, name: "AuthApiError" },
});

export const authUnreached = <Data>(data: Data): Answer<Data> => ({
  data,
  error: { message: "Failed to fetch", status: 0, name: "AuthRetryableFetchError" },
});
