import type { FeatureFlags } from '../../core/features';

/** Whether the operator hides a sport. The flag contains the keys of the sports, with any kind of separator. */
export function isForbidden(sport: string | undefined, { ForbiddenSports = '' }: FeatureFlags): boolean {
  return Boolean(sport) && ForbiddenSports.split(/\W+/).includes(sport!);
}
