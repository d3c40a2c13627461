import { get, post, postForm } from '../core/http/server-request';
import type { SuccessReply } from '../core/operations/replies';
import { flag, list, number, withDefault, record, text } from '../core/read';

/** A document that the customer sent or that the operator asks for. */
export interface DocVerificationRecord {
  tlv_type?: number;
  tlv_docface?: number;
  statuscode?: number;
  tlv_reason: string;
  /** A server date. */
  ModifiedOn: string;
}

/** The server sends each code in an object: `{ Value: 754310000 }`. */
const code = (sent: unknown) => number((Object(sent) as { Value?: unknown }).Value);

const documents = record<SuccessReply & { records: DocVerificationRecord[] }>({
  success: withDefault(flag, false),
  records: list(
    record<DocVerificationRecord>({
      tlv_type: code,
      tlv_docface: code,
      statuscode: code,
      tlv_reason: withDefault(text, ''),
      ModifiedOn: withDefault(text, ''),
    }),
  ),
});

export interface DocumentUpload {
  type: string;
  face: string;
  /** The image, in base64. */
  doc: string;
  docName: string;
}

export const GetDocVerifications = () =>
  get('domain', '/checkreceivemailmvc/home/GetDocVerifications', {}, documents);

export const AddDocVerification = ({ type, face, doc, docName }: DocumentUpload) =>
  postForm<SuccessReply>('main', 'Account/AddDocVerification', {
    type,
    face,
    doc,
    docName,
    docverificationid: '00000000-0000-0000-0000-000000000000',
  });

/** An image of the QR code with which the customer continues on the phone. */
export const getQRCodeFromUrl = () => get<{ Qrdata: string }>('userService', 'player/GetQrCode');

interface Verification {
  Success: boolean;
}

interface DocumentImage {
  SessionId: string;
  Base64Image: string;
}

export const startVerification = () =>
  get<Verification & { SessionId: string; ErrMessage?: string }>(
    'veridas',
    'api/DocumentVerification/GenerateValidation',
  );
export const sendFrontImages = (image: DocumentImage) =>
  post<Verification>('veridas', 'api/DocumentVerification/SendFrontImages', image);
export const sendBackImages = (image: DocumentImage) =>
  post<Verification>('veridas', 'api/DocumentVerification/SendBackImages', image);
export const sendSelfieImages = (images: {
  SessionId: string;
  Base64ImageNormalSelfie: string;
  Base64ImageAliveSelfie: string;
}) =>
  post<Verification & { ValidationStatus: string; ValidationDescription: string }>(
    'veridas',
    'api/DocumentVerification/SendSelfieImages',
    images,
  );
