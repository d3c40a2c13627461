import type { FeatureFlags } from '../../core/features';

/** Whether the operator hides a sport. The flag lists the sports' keys, with any sign between them. */
export function isForbidden(sport: string | undefined, { ForbiddenSports = '' }: FeatureFlags): boolean {
  return Boolean(sport) && ForbiddenSports.split(/\W+/).includes(sport!);
}
