/** How the older account operations answer: "ok", or a failure code that `searchErrorCode` explains. */
export interface StatusReply {
  status: string;
  errCode?: string | number;
  errMessage?: string;
}

export interface SuccessReply {
  success: boolean;
}

/** `message` holds a text for the customer, or a failure code that `searchErrorCode` explains. */
export interface ExplainedReply extends SuccessReply {
  message?: string;
}
