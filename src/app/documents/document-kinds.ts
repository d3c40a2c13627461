import type { TextKey } from '../core/text-key';
import type { IconName } from '../ui/icon/icon-pictures';
import type { DocVerificationRecord } from './document-operations';

/** The server's codes for the types of documents. */
export const documentType = {
  identity: 754310000,
  bank: 754310001,
  other: 754310002,
  /** Photos of the identity document and of the customer's face, taken with the camera. */
  capture: 754310003,
} as const;

/** The names that are shown beside the state of a document. */
export const typeNames: Readonly<Record<number, TextKey>> = {
  [documentType.identity]: 'DNI/NIE',
  [documentType.bank]: 'Justificante Bancario',
  [documentType.other]: 'Otros',
};

export const documentFace = { front: 754310000, back: 754310001 } as const;

export const documentState = { rejected: 754310000, approved: 754310001, underReview: 1 } as const;

/** A kind of document that customers send. */
export interface DocumentSlot {
  readonly name: string;
  readonly type: number;
  readonly face: number;
}

/** The sides of the identity document are separate slots. A record without a side belongs to the back. */
export const belongsTo = ({ type, face }: DocumentSlot, { tlv_type, tlv_docface }: DocVerificationRecord) =>
  tlv_type === type &&
  (type !== documentType.identity || (tlv_docface === documentFace.front) === (face === documentFace.front));

interface StateLook {
  readonly text: string;
  readonly icon?: IconName;
  readonly tone?: 'good' | 'bad' | 'notice';
}

const looks: Readonly<Record<number, StateLook>> = {
  [documentState.rejected]: { text: 'Verificación rechazada:', icon: 'cross', tone: 'bad' },
  [documentState.approved]: { text: 'Aprobado', icon: 'done', tone: 'good' },
  754310002: { text: 'Documentación solicitada', icon: 'warning', tone: 'notice' },
  [documentState.underReview]: { text: 'Se está revisando la documentación recibida.', icon: 'clock' },
  2: { text: 'Inactivo' },
};

/** The text and icon of a state. An unknown state is shown by its code. */
export const lookOf = (state: number | undefined): StateLook =>
  looks[state ?? -1] ?? { text: String(state ?? '') };
