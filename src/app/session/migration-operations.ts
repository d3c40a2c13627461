/*
 * Defines the server requests for migrating an account, and the numeric actions with which the
 * migration's reply can ask for a further step.
 */
import { get } from '../core/http/server-request';
import type { SuccessReply } from '../core/operations/replies';

/** The step that the server requires before it migrates an account. */
export enum MigrationAction {
  None = 0,
  AcceptTandC = 1,
  VerifyDocumentation = 2,
  AddDocIdAndType = 3,
  UpdateUI = 4,
}

/**
 * The reply can be null or lack an action, so callers must allow for both.
 */
export const migrateMadridUser = get<(SuccessReply & { action?: MigrationAction }) | null>(
  'domain',
  '/checkreceivemailmvc/MadridMigrator/MigrateMadridUser',
);

export const acceptTandC = get('domain', '/checkreceivemailmvc/MadridMigrator/AcceptTandC');

export const addDocIdAndType = (docNumber: string, docType: number) =>
  get<SuccessReply | null>('domain', '/checkreceivemailmvc/MadridMigrator/AddDocIdAndType', {
    docNumber,
    docType,
  });
