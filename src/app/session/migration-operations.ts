import { get } from '../frame/http/server-request';

export const migrateMadridUser = get<{ success: boolean } | null>(
  'domain',
  '/checkreceivemailmvc/MadridMigrator/MigrateMadridUser',
);
