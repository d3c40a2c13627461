import type { Call, Operations } from '../operator.ts';
import { sports } from '../sports/tree.ts';
import type { Country, League, Sport } from '../sports/tree.ts';

/** What every node of the sports tree carries, whatever its level. */
function node(id: string, parent: string, name: string, handle: string, children: number) {
  return {
    NodeId: id,
    ParentNodeId: parent,
    Name: name,
    SportHandle: handle,
    ChildrenCount: children,
    BookmakerID: 1,
    Priority: 1,
  };
}

const leagueNode = ({ id, name, sport }: League, country: Country) => ({
  ...node(id, country.id, name, sport, 0),
  EventNodeTypeId: 11,
});

function countriesOf({ query }: Call) {
  const sport = sports.find(({ id }) => id === query.parentid);
  return (sport?.countries ?? []).map((country) => ({
    ...node(country.id, sport!.id, country.name, sport!.handle, country.leagues.length),
    EventNodeTypeId: 10,
    CountryCode: country.code,
    Leagues: country.leagues.map((league) => leagueNode(league, country)),
  }));
}

const highlightedSport = ({ id, name, handle }: Sport) => ({ NodeId: id, Name: name, SportsHandle: handle });

/** The highlighted sports, or the first leagues of one sport. */
function highlights({ query }: Call) {
  const sport = sports.find(({ id }) => id === query.parentid);
  if (!sport) return sports.filter(({ highlighted }) => highlighted).map(highlightedSport);
  const leagues = sport.countries.map((country) => ({
    ...leagueNode(country.leagues[0], country),
    CountryCode: country.code,
  }));
  return leagues.slice(0, Number(query.nodes) || undefined);
}

export const sportsLists: Operations = {
  'GET /tvexonline/home/GetSports': () =>
    sports.map((sport) => ({
      ...node(sport.id, '-1', sport.name, sport.handle, sport.countries.length),
      EventNodeTypeId: 9,
    })),
  'GET /tvexonline/home/GetHighlights': highlights,
  'GET /tvexonline/home/GetCountries': countriesOf,
};
