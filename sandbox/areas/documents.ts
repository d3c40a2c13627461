/*
 * Keeps the documents that customers send to prove their identity, and decides when a customer
 * counts as verified. There are two ways: uploaded documents start under review and are approved
 * after a waiting time, while the selfie of the capture service verifies at once. Both end by
 * setting VerifiDocumental in the profile. No timer runs, so an uploaded document changes its
 * status only when the list of verifications is requested.
 */
import type { Customer, IdentityDocument } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { requiresLogin } from './requires-login.ts';

const status = { approved: 754310001, underReview: 1 };
const identityDocument = 754310000;
const capture = 754310003;
/** The duration of a document's review, in milliseconds. */
const reviewTimeMs = 60_000;

/** Approves documents whose review is over. Both sides of the identity document verify the customer. */
function review({ documents, profile }: Customer, now: number): void {
  // The comparison is strict: a document sent at 0 is still under review at 60,000 ms and is
  // approved at 60,001.
  for (const document of documents)
    if (document.status === status.underReview && now - document.time > reviewTimeMs)
      document.status = status.approved;
  const sides = documents.filter(
    (document) => document.type === identityDocument && document.status === status.approved,
  );
  // The set counts different faces, so two approved pictures of the same side are not enough. The
  // flag is only ever set here, never taken back.
  if (new Set(sides.map(({ face }) => face)).size === 2) profile.VerifiDocumental = true;
}

/**
 * Gives a stored document the field names that the application reads. The status is renamed to
 * code because the module has a constant called status.
 */
const record = ({ type, face, status: code, reason, name, time }: IdentityDocument) => ({
  tlv_type: { Value: type },
  tlv_docface: { Value: face },
  statuscode: { Value: code },
  tlv_reason: reason,
  tlv_name: name,
  ModifiedOn: serverDate(time),
});

function add(customer: Customer, { body, world }: Call) {
  const { type, face, doc, docName } = body as Record<string, string>;
  // An upload without content is refused before anything is stored. The content itself is not
  // kept, only its description.
  if (!doc) return { success: false };
  const sent = { type: Number(type), face: Number(face), status: status.underReview };
  customer.documents.push({ ...sent, name: docName, reason: '', time: world.now() });
  return { success: true };
}

/** The capture service reviews its pictures at once. */
const approveCapture = requiresLogin((customer, { world }) => {
  // The picture is stored as approved and has its own type, so review neither changes it nor
  // counts it as a side of the identity document.
  customer.profile.VerifiDocumental = true;
  const { approved } = status;
  const picture = { type: capture, face: 0, status: approved, name: '', reason: '' };
  customer.documents.push({ ...picture, time: world.now() });
  return {
    Success: true,
    ValidationStatus: 'Approved',
    ValidationDescription: 'Hemos verificado tu identidad.',
  };
});
const acceptImage = requiresLogin((_customer, { body }) => ({
  Success: Boolean((body as { Base64Image?: string }).Base64Image),
}));

/** A QR code (PNG, Base64) with the address of the operator's site. */
const qrCode =
  'iVBORw0KGgoAAAANSUhEUgAAAOgAAADoAQAAAADN0pXVAAAA1UlEQVR42u2ZwQ6AMAhDG///nzE6Cnjx7psz0YWdmkIpU/G2Dr2tL55qP7zerCeut4+YeG8qE3gizggUb7K7yA5VhI9XO+F1KePxZrXeybxB/T70WXh97jXVmd1/Y6hUxsj5nJVbnsM0Q/HGIFqV12w/ueQ5OqG584KrVuWxvKPq85Cpym6sXrnhtnAZPtlP+tMbbj4XtdbqLfyVzbQ7Et0/T6Rkfe77DQ9JZbDQ869NVY1L+HlfYwwm5/PouJr2g12/M5ATA/t+I0ntEv7/L/x4P3Z6Ah2h8rNMmC0bAAAAAElFTkSuQmCC';

export const documents: Operations = {
  'GET /checkreceivemailmvc/home/GetDocVerifications': requiresLogin((customer, { world }) => {
    // The review has to run before the records are made, or the reply would show the old status.
    review(customer, world.now());
    return { success: true, records: customer.documents.map(record) };
  }),
  'POST /tvexonline/Account/AddDocVerification': requiresLogin(add),
  'GET /UserServiceApi/player/GetQrCode': requiresLogin(() => ({ Qrdata: qrCode })),
  'GET /veridas/api/DocumentVerification/GenerateValidation': requiresLogin(({ idWYB }, { world }) => ({
    Success: true,
    SessionId: `validation-${idWYB}-${world.now()}`,
    ErrMessage: '',
  })),
  'POST /veridas/api/DocumentVerification/SendFrontImages': acceptImage,
  'POST /veridas/api/DocumentVerification/SendBackImages': acceptImage,
  'POST /veridas/api/DocumentVerification/SendSelfieImages': approveCapture,
};
