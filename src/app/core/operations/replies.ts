/** The reply of older account operations. `status` is "ok", otherwise `searchErrorCode` translates the error code. */
export interface StatusReply {
  status: string;
  errCode?: string | number;
  errMessage?: string;
}

export interface SuccessReply {
  success: boolean;
}

/** `message` is a text for the customer, or an error code that `searchErrorCode` translates. */
export interface ExplainedReply extends SuccessReply {
  message?: string;
}
