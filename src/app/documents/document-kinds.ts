import type { TextKey } from '../core/text-key';
import type { IconName } from '../ui/icon/icon-pictures';
import type { DocVerificationRecord } from './document-operations';

/** What a document is, in the server's codes. */
export const documentType = {
  identity: 754310000,
  bank: 754310001,
  other: 754310002,
  /** Pictures that the customer has taken of his document and of himself. */
  capture: 754310003,
} as const;

/** What a document is called beside its state. */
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

/** Of the identity document each side stands for itself; what has no side counts as the back. */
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

/** How a state is told; of one that is not known here, its code. */
export const lookOf = (state: number | undefined): StateLook =>
  looks[state ?? -1] ?? { text: String(state ?? '') };
