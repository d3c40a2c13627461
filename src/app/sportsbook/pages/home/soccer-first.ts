/** The sports in the order of the server, but for the one that most customers come for. */
export function soccerFirst<Group extends { readonly SportHandle: string }>(groups: readonly Group[] = []) {
  const place = ({ SportHandle }: Group) => Number(SportHandle !== 'soccer');
  return groups.toSorted((one, other) => place(one) - place(other));
}
