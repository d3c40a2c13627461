import type { Customer, IdentityDocument } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { privately } from './privately.ts';

const status = { approved: 754310001, underReview: 1 };
const identityDocument = 754310000;
/** How long somebody looks at a document. */
const reviewTime = 60_000;

/** Approves what has been looked at; both sides of the identity document verify the customer. */
function review({ documents, profile }: Customer, now: number): void {
  for (const document of documents)
    if (document.status === status.underReview && now - document.time > reviewTime)
      document.status = status.approved;
  const sides = documents.filter(
    (document) => document.type === identityDocument && document.status === status.approved,
  );
  if (new Set(sides.map(({ face }) => face)).size === 2) profile.VerifiDocumental = true;
}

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
  if (!doc) return { success: false };
  const sent = { type: Number(type), face: Number(face), status: status.underReview };
  customer.documents.push({ ...sent, name: docName, reason: '', time: world.now() });
  return { success: true };
}

/** The capture service looks at its pictures at once. */
const captured = privately((customer) => {
  customer.profile.VerifiDocumental = true;
  return {
    Success: true,
    ValidationStatus: 'Approved',
    ValidationDescription: 'Hemos verificado tu identidad.',
  };
});
const received = privately((_customer, { body }) => ({
  Success: Boolean((body as { Base64Image?: string }).Base64Image),
}));

/** A picture that stands for the code of the phone. */
const qrCode =
  'iVBORw0KGgoAAAANSUhEUgAAAAoAAAAKCAAAAACoWZBhAAAAJklEQVR4nGNgYGD4//8/AwMDEwMDAwMDEwMDAwMTAwMDAxMDAwMDAGHHBQG0a3PHAAAAAElFTkSuQmCC';

export const documents: Operations = {
  'GET /checkreceivemailmvc/home/GetDocVerifications': privately((customer, { world }) => {
    review(customer, world.now());
    return { success: true, records: customer.documents.map(record) };
  }),
  'POST /tvexonline/Account/AddDocVerification': privately(add),
  'GET /UserServiceApi/player/GetQrCode': privately(() => ({ Qrdata: qrCode })),
  'GET /veridas/api/DocumentVerification/GenerateValidation': privately(({ idWYB }) => ({
    Success: true,
    SessionId: `validation-${idWYB}`,
    ErrMessage: '',
  })),
  'POST /veridas/api/DocumentVerification/SendFrontImages': received,
  'POST /veridas/api/DocumentVerification/SendBackImages': received,
  'POST /veridas/api/DocumentVerification/SendSelfieImages': captured,
};
