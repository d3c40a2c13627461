/** Moves soccer, which most customers want, to the front. Other sports keep the order of the server. */
export function soccerFirst<Group extends { readonly SportHandle: string }>(groups: readonly Group[] = []) {
  const rank = ({ SportHandle }: Group) => Number(SportHandle !== 'soccer');
  return groups.toSorted((one, other) => rank(one) - rank(other));
}
