import type { TextKey } from '../../core/text-key';
import type { Choice } from '../radio-list/radio-list';

/** The identity documents of customers who live outside Spain, by the server's codes. */
export const foreignDocuments: readonly Choice<string, TextKey>[] = [
  { value: '754310000', name: 'NotResidDocumentType0' },
  { value: '754310001', name: 'NotResidDocumentType1' },
  { value: '754310002', name: 'NotResidDocumentType2' },
  { value: '754310004', name: 'NotResidDocumentType4' },
];
