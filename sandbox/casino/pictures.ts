/*
 * Draws the casino's pictures as SVG text from nothing but a file name. `casinoPicture` recognises
 * the kind of name and hands over to a function for tiles, badges, reel symbols, jackpot cards or
 * placeholders. These combine the colours and landscape of a theme with a drawing, which comes
 * from `ownIcons` or from the Material symbols package. Scattered ornaments come from a generator
 * seeded with the number of the game or jackpot, so they depend on the order of the draws.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { Random } from '../random.ts';
import { games, pictureName } from './games.ts';
import type { Game } from './games.ts';
import { feeds, jackpots } from './jackpots.ts';
import type { Jackpot } from './jackpots.ts';
import { themes } from './themes.ts';
import type { Landscape } from './themes.ts';

/**
 * ES modules have no `require` of their own. This one finds the files of an installed package by
 * its name.
 */
const require = createRequire(import.meta.url);

/** The paths of a Material symbol, scaled to a square of 100 by 100. */
function drawing(name: string): string {
  // Reads the file synchronously on every call, without a cache. A name that the package doesn't
  // have makes `resolve` throw, so icon names must exist there or in `ownIcons`.
  const file = readFileSync(require.resolve(`@material-symbols/svg-400/rounded/${name}-fill.svg`), 'utf8');
  // The symbols use a square of 960 whose vertical axis runs from -960 to 0. The shift by 960
  // applies first and the scale second, so -960 becomes 0 and 0 becomes 100. The expression takes
  // everything from the first path to the closing tag, across line breaks.
  return `<g transform="scale(.104167) translate(0 960)">${/<path.*(?=<\/svg>)/s.exec(file)![0]}</g>`;
}

/**
 * Repeats a drawing at equal angles around a circle: a count of 4 gives 0, 90, 180 and 270
 * degrees.
 */
const around = (count: number, draw: (angle: number, index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw((360 / count) * index, index)).join('');

/**
 * The measures follow from the radius: 20 gives a white disc of 12 and digits of size 16. SVG
 * places text by its baseline, so the number sits 6 below the centre to look centred.
 */
const ball = (x: number, y: number, size: number, colour: string, number: number) =>
  `<g stroke="none"><circle cx="${x}" cy="${y}" r="${size}" fill="${colour}"/><circle cx="${x}" cy="${y}" r="${size * 0.6}" fill="#fff"/>
  <text x="${x}" y="${y + size * 0.3}" font-size="${size * 0.8}" text-anchor="middle" fill="#222" font-weight="800">${number}</text></g>`;

/**
 * The turning point lies below the card's lower edge, so cards with different angles spread like a
 * hand.
 */
const card = (angle: number, sign: string, colour: string) =>
  `<g transform="rotate(${angle} 50 105)" stroke="none"><rect x="29" y="18" width="42" height="60" rx="5" fill="#fff" stroke="#0003"/>
  <text x="34" y="34" font-size="15" font-weight="800" fill="${colour}">A</text>
  <text x="50" y="64" font-size="30" text-anchor="middle" fill="${colour}">${sign}</text></g>`;

/**
 * The points use the die's own square of 44, with 22 as the middle. The die turns around its upper
 * left corner, not its centre.
 */
const die = (x: number, y: number, angle: number, points: readonly (readonly [number, number])[]) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})" stroke="none"><rect width="44" height="44" rx="9" fill="#fff" stroke="#0003"/>
  ${points.map(([left, top]) => `<circle cx="${left}" cy="${top}" r="5" fill="#b3261e"/>`).join('')}</g>`;

/**
 * One sector of 20 degrees, whose end point is calculated for a radius of 42: 50 + 42 × sin 20° =
 * 64.36. It fits only a wheel of 18 pockets. Pocket 0 is green and the others alternate from black
 * at 1 to black at 17, so neighbours never share a colour.
 */
const pocket = (angle: number, index: number) =>
  `<path d="M50 50 L50 8 A42 42 0 0 1 64.36 10.53z" transform="rotate(${angle} 50 50)" fill="${
    index === 0 ? '#178a4c' : index % 2 ? '#1b1b22' : '#c1121f'
  }"/>`;

/** Drawings that the Material symbols don't include. */
const ownIcons: Record<string, () => string> = {
  // Has no fill, so it takes the colour of the surrounding group, unlike the wheel, cards, dice
  // and balls, which bring their own colours.
  sevens: () =>
    `<text x="50" y="84" font-size="98" font-weight="900" font-style="italic" text-anchor="middle">7</text>`,
  wheel: () =>
    `<g stroke="none"><circle cx="50" cy="50" r="47" fill="#8a5a1c"/><circle cx="50" cy="50" r="43" fill="#f6d58a"/>
    ${around(18, pocket)}<circle cx="50" cy="50" r="25" fill="#8a5a1c"/><circle cx="50" cy="50" r="22" fill="#c98a2b"/>
    ${around(4, (angle) => `<rect x="48" y="30" width="4" height="20" rx="2" fill="#f6d58a" transform="rotate(${angle} 50 50)"/>`)}
    <circle cx="50" cy="50" r="6" fill="#fff3c4"/><circle cx="74" cy="24" r="4" fill="#fff"/></g>`,
  // Later cards cover earlier ones, so the diamond lies on top.
  cards: () => card(-24, '♥', '#c1121f') + card(-2, '♠', '#1b1b22') + card(20, '♦', '#c1121f'),
  dice: () =>
    die(4, 34, -14, [
      [11, 11],
      [22, 22],
      [33, 33],
    ]) +
    die(50, 14, 12, [
      [11, 11],
      [33, 11],
      [22, 22],
      [11, 33],
      [33, 33],
    ]),
  balls: () =>
    ball(28, 34, 22, '#e63946', 7) + ball(70, 30, 20, '#ffb703', 22) + ball(52, 66, 26, '#178a4c', 15),
};

/** The outline of each landscape along the lower edge of a picture of 300 by 150. */
const outlines: Record<Landscape, string> = {
  dunes: 'M0 108Q60 84 130 104T300 92V150H0z',
  waves: 'M0 108q12-10 25 0t25 0 25 0 25 0 25 0 25 0 25 0 25 0 25 0 25 0 25 0 25 0V150H0z',
  peaks: 'M0 116L38 82 62 104 104 62 142 108 176 86 206 110 246 70 300 114V150H0z',
  hills: 'M0 110Q40 80 90 104T190 98T300 106V150H0z',
  trees:
    'M0 112l14-26 10 20 16-34 15 32 13-20 14 22 20-30 14 28 18-36 16 34 14-20 14 18 18-30 15 30 14-24 16 26 17-34 18 32 24-22V150H0z',
  town: 'M0 104h18V88h16v-12h10v12h14v20h18V84l11-12 11 12v18h24V78h20v28h22V90h16V70h12v20h12v18h24V84h20v20h22V92h30v58H0z',
  stars: 'M0 128Q150 96 300 128V150H0z',
  rays: 'M0 122Q150 104 300 122V150H0z',
};

/**
 * Draws from the caller's generator and advances it, except for rays, which need no random values.
 */
function ornaments(landscape: Landscape, random: Random): string {
  if (landscape === 'rays') {
    // A narrow wedge with its tip in the glow behind the icon. Its length of 252 exceeds the
    // distance to the farthest corner, about 174, so the outer end stays outside the picture at
    // any angle.
    const ray = (angle: number) =>
      `<path d="M150 62L132 -190h36z" transform="rotate(${angle} 150 62)" fill="#fff" opacity=".09"/>`;
    return around(14, ray);
  }
  // A starry sky reaches almost down to the flat horizon. Other landscapes get fewer dots, in the
  // upper part.
  const high = landscape === 'stars' ? 130 : 70;
  return Array.from({ length: landscape === 'stars' ? 46 : 16 }, () => {
    // The order of the draws matters: position, size, then opacity below. Swapping them would
    // change the pictures of most themes.
    const [x, y, size] = [random.between(0, 300), random.between(2, high), random.between(4, 14) / 10];
    return `<circle cx="${x}" cy="${y}" r="${size}" fill="#fff" opacity="${random.between(3, 9) / 10}"/>`;
  }).join('');
}

/** Splits a name into lines of similar length, without breaking words. */
function linesOf(name: string, maxLength: number): string[] {
  const words = name.toUpperCase().split(' ');
  const lines: string[] = [];
  for (const word of words) {
    const last = lines.at(-1);
    // The comparison leaves room for the space. Words of one or two letters join the previous line
    // even if it gets too long. With a limit of 11, "La Gata de Tebas" becomes "LA GATA DE" and
    // "TEBAS".
    if (last !== undefined && (last.length + word.length < maxLength || word.length < 3))
      lines[lines.length - 1] = `${last} ${word}`;
    else lines.push(word);
  }
  return lines;
}

/**
 * The baseline is that of the last line; earlier lines stack upwards from it, so long names never
 * reach further down.
 */
function titleText(name: string, middle: number, width: number, baseline: number): string {
  // Only the wide tile exceeds 200. Square tiles and jackpot cards use the shorter lines.
  const lines = linesOf(name, width > 200 ? 18 : 11);
  const longest = Math.max(...lines.map(({ length }) => length));
  // Shrinks the text so that the longest line fits, assuming that a letter is about 0.74 times as
  // wide as the font size. Ten letters in a square tile's width of 136 give 18.5.
  const size = Math.min(width > 200 ? 27 : 24, (width * 1.36) / longest);
  const rows = lines.map(
    (line, index) =>
      `<text x="${middle}" y="${baseline - (lines.length - 1 - index) * size * 0.98}">${line}</text>`,
  );
  // Painting the stroke first keeps the thick outline behind the white letters instead of eating
  // into them.
  return `<g font-size="${size.toFixed(1)}" font-weight="900" text-anchor="middle" fill="#fff" stroke="#000" stroke-opacity=".55"
    stroke-width="${(size / 5).toFixed(1)}" stroke-linejoin="round" paint-order="stroke" letter-spacing="-.3">${rows.join('')}</g>`;
}

/**
 * Own drawings take precedence. The symbol's file is read only if there is none.
 */
const shapeOf = (icon: string) => (ownIcons[icon] ?? (() => drawing(icon)))();

/**
 * Composes a tile on a scene of 300 by 150 centred on x = 150. The square version shows only the
 * part from 75 to 225, so both versions share the same coordinates.
 */
function draw(game: Game, square: boolean): string {
  const { sky, ground, iconColours, landscape } = themes[game.theme];
  const random = new Random(game.number);
  // Shifts the hue of the background so that games of one theme differ. It must stay the first
  // draw, because the ornaments use the same generator afterwards.
  const turn = random.between(-16, 16);
  const [width, left] = square ? [150, 75] : [300, 0];
  // The application shows the jackpot or the table's last results over the lower edge.
  const covered = game.jackpot || game.live || jackpots.some((jackpot) => feeds(jackpot, game));
  // Moves the title up by 21 where the application covers the lower edge. The icon shrinks by 16
  // to make room for it.
  const baseline = covered ? 117 : 138;
  const size = (square ? 84 : 92) - (covered ? 16 : 0);
  const shape = shapeOf(game.icon);
  // Centres the icon horizontally at any size: a wide tile without a covered edge has size 92,
  // which gives a shift of 104 and a scale of 0.92.
  const transform = `translate(${150 - size / 2} ${square ? 14 : 8}) scale(${size / 100})`;
  // The order sets the layers: sky and ornaments, glow, landscape, icon, then a darkening that
  // makes the title readable. The landscape appears twice, first mirrored, 9 higher and fainter,
  // as a distant ridge. The icon also appears twice, first blackened and shifted as its shadow.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${left} 0 ${width} 150" width="${width * 2}" height="300" font-family="'Arial Black',Inter,system-ui,sans-serif">
<defs><linearGradient id="a" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient>
<linearGradient id="b" x1="0" y1="0" x2=".3" y2="1"><stop stop-color="${iconColours[0]}"/><stop offset="1" stop-color="${iconColours[1]}"/></linearGradient>
<radialGradient id="c"><stop stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
<linearGradient id="d" x1="0" y1="0" x2="0" y2="1"><stop offset=".45" stop-opacity="0"/><stop offset="1" stop-opacity=".6"/></linearGradient></defs>
<g style="filter:hue-rotate(${turn}deg)"><rect width="300" height="150" fill="url(#a)"/>${ornaments(landscape, random)}
<circle cx="150" cy="60" r="72" fill="url(#c)"/>
<path d="${outlines[landscape]}" fill="${ground}" opacity=".55" transform="matrix(-1 0 0 1 300 -9)"/><path d="${outlines[landscape]}" fill="${ground}"/></g>
<g transform="${transform}"><g transform="translate(2.5 4)" opacity=".38" style="filter:brightness(0)">${shape}</g><g fill="url(#b)">${shape}</g></g>
<rect width="300" height="150" fill="url(#d)"/>${titleText(game.name, 150, width - 14, baseline)}</svg>`;
}

/**
 * The keys are the part of the file name after "icono_", and match the badge groups of the lobby
 * in lower case.
 */
const badges: Record<string, readonly [icon: string, colour: string]> = {
  nuevo: ['star_shine', '#1f5fa8'],
  jackpot: ['attach_money', '#b3261e'],
  top: ['star', '#b7791f'],
};

/**
 * At a scale of 0.6 the symbol covers 60 of 100 units, so the shift by 20 centres it.
 */
function drawBadge([icon, colour]: readonly [string, string]): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="64" height="64"><circle cx="50" cy="50" r="46" fill="${colour}" stroke="#fff" stroke-width="6"/>
<g fill="#fff" transform="translate(20 20) scale(.6)">${drawing(icon)}</g></svg>`;
}

/**
 * The symbol is 60 wide, so a shift of 45 or 120 centres it in a width of 150 or 300.
 */
const placeholder = (square: boolean) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${square ? 150 : 300} 150"><rect width="300" height="150" fill="#2f3640"/>
<g fill="#59636f" transform="translate(${square ? 45 : 120} 42) scale(.6)">${drawing('casino')}</g></svg>`;

/**
 * One colour for each of the six symbols; `luckyNumbers` must have the same length.
 */
const colours = ['#8ecae6', '#95d5b2', '#ffb4a2', '#cdb4db', '#ffd166', '#fff3b0'];
const luckyNumbers = [7, 15, 22, 34, 51, 90];

/** A symbol on the reels of a game. The last one is the game's own drawing, which is also the rarest. */
function drawSymbol({ theme, icon, kind }: Game, index: number): string {
  const related = games.filter((game) => game.theme === theme && game.icon !== icon).map((game) => game.icon);
  // The set removes drawings that several games of the theme share. The five general symbols are
  // all different, so at least five remain even for a theme with few games, and the game's own
  // drawing always gets index 5.
  const icons = [...new Set([...related, 'star', 'casino', 'crown', 'diamond', 'paid'])].slice(0, 5);
  // Bingo games show numbered balls instead, so their own drawing doesn't appear here.
  const shape =
    kind === 'bingo'
      ? ball(50, 50, 44, colours[index], luckyNumbers[index])
      : shapeOf([...icons, icon][index]);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="200" height="200" fill="${colours[index]}">${shape}</svg>`;
}

/** The title of a jackpot's card, or its background. */
function drawJackpot({ id, name, themes: [theme], icon }: Jackpot, background: boolean): string {
  // The first theme of the jackpot alone decides the colours and the landscape.
  const { sky, ground, iconColours, landscape } = themes[theme];
  // The title's coordinates are scaled by 1.45 after layout: its middle of 65 lands at about 206,
  // to the right of the icon.
  const title = `<g fill="url(#b)" transform="translate(8 22) scale(1.06)">${shapeOf(icon)}</g><g transform="translate(112 0) scale(1.45)">${titleText(name, 65, 128, 66)}</g>`;
  const scene = `<rect width="300" height="150" fill="url(#a)"/>${ornaments(landscape, new Random(id))}<path d="${outlines[landscape]}" fill="${ground}"/>`;
  // The background fills its box and is cropped at the top or sides, so the landscape at the lower
  // edge stays visible. The title keeps the default, which shows it whole.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 150" width="900" height="450" ${background ? 'preserveAspectRatio="xMidYMax slice"' : ''} font-family="'Arial Black',Inter,system-ui,sans-serif">
<defs><linearGradient id="a" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient>
<linearGradient id="b" x1="0" y1="0" x2=".3" y2="1"><stop stop-color="${iconColours[0]}"/><stop offset="1" stop-color="${iconColours[1]}"/></linearGradient></defs>${background ? scene : title}</svg>`;
}

const jackpotsHeader = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 60" width="900" height="180" font-family="'Arial Black',Inter,system-ui,sans-serif">
<defs><linearGradient id="a" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff1b8"/><stop offset="1" stop-color="#e39a1f"/></linearGradient></defs>
<text x="150" y="45" font-size="42" font-weight="900" font-style="italic" text-anchor="middle" fill="url(#a)">JACKPOTS</text></svg>`;

/**
 * Names must differ even without spaces and capitals, because a later game would replace an
 * earlier one with the same key. Accents stay part of the key.
 */
const byName = new Map(games.map((game) => [pictureName(game).toLowerCase(), game]));

/**
 * Draws a picture by its file name, such as "OjodelNilo_Square.jpg", "icono_top.svg" or, for the reels of the fourth
 * game, "reel_3_0.svg"; undefined for unknown names. Tournaments use lower-case names: "ojodelnilo.png".
 */
export function casinoPicture(file: string): string | undefined {
  // Any extension is accepted. "OjodelNilo_Square.jpg" gives the name "OjodelNilo" and the size
  // "Square"; without a size the wide picture is drawn. The special names below match this pattern
  // too, so they are tested before the games.
  const [, name = '', size] = /^(.+?)(?:_(Square|Rectangle))?\.\w+$/.exec(file) ?? [];
  const [, number, index] = /^reel_(\d+)_([0-5])\.svg$/.exec(file) ?? [];
  const badge = badges[/^icono_(.+)\.svg$/.exec(file)?.[1] ?? ''];
  const [, jackpot, background] = /^jackpot_(\d+)(_background)?\.svg$/.exec(file) ?? [];
  // If the pattern didn't match, the number is NaN, which equals no id. The same holds for the
  // lookup of reel symbols.
  const ofJackpot = jackpots.find(({ id }) => id === Number(jackpot));
  if (ofJackpot) return drawJackpot(ofJackpot, Boolean(background));
  if (file === 'jackpots_header.svg') return jackpotsHeader();
  if (badge) return drawBadge(badge);
  if (games[Number(number)]) return drawSymbol(games[Number(number)], Number(index));
  if (name === 'default') return placeholder(size === 'Square');
  const game = byName.get(name.toLowerCase());
  // An unknown name, including a reel number without a game, ends here as undefined.
  return game && draw(game, size === 'Square');
}
