// The colours of greyhound jackets by country and trap number: background, digits and, for some, stripes.
const plain = ['#5b6672', '#fff'];
/**
 * The position in a list is the trap number minus one, so the sixth entry of GB, white with red
 * digits and dark stripes, is the jacket of trap 6. Moving an entry gives its colours to another
 * trap.
 */
const jackets = {
  GB: [
    ['#d3222a', '#fff'],
    ['#1f5fc4', '#fff'],
    ['#fff', '#1b1b22'],
    ['#1b1b22', '#fff'],
    ['#f08a24', '#1b1b22'],
    ['#fff', '#d3222a', '#1b1b22'],
    ['#178a4c', '#fff'],
    ['#ffd23c', '#1b1b22'],
  ],
  US: [
    ['#d3222a', '#fff'],
    ['#1f5fc4', '#fff'],
    ['#fff', '#1b1b22'],
    ['#178a4c', '#fff'],
    ['#1b1b22', '#ffd23c'],
    ['#ffd23c', '#1b1b22'],
    ['#fff', '#d3222a', '#178a4c'],
    ['#ffd23c', '#1b1b22', '#1b1b22'],
  ],
  AU: [
    ['#d3222a', '#fff'],
    ['#fff', '#d3222a', '#1b1b22'],
    ['#fff', '#1b1b22'],
    ['#1f5fc4', '#fff'],
    ['#ffd23c', '#d3222a'],
    ['#178a4c', '#fff'],
    ['#1b1b22', '#ffd23c'],
    ['#f3a3c6', '#1b1b22'],
  ],
};

/**
 * The number has to be a string, because its length picks the font size: '9' is drawn at 30, while
 * '12' and '1A' are drawn at 24 to fit.
 */
function jacket(number, [ground, digits, stripes]) {
  // The disc in the ground colour is painted over the stripes, so that the digits stay readable on
  // it.
  const lines = stripes
    ? `<path d="M10 4v48M22 4v48M34 4v48M46 4v48" stroke="${stripes}" stroke-width="5" />
       <circle cx="28" cy="28" r="17" fill="${ground}" />`
    : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="56" height="56">
    <clipPath id="edge"><rect x="3" y="3" width="50" height="50" rx="9" /></clipPath>
    <g clip-path="url(#edge)"><path d="M0 0h56v56H0z" fill="${ground}" />${lines}</g>
    <rect x="3" y="3" width="50" height="50" rx="9" fill="none" stroke="#0005" stroke-width="2" />
    <text x="28" y="38" text-anchor="middle" font-size="${number.length > 1 ? 24 : 30}" font-weight="750" fill="${digits}">${number}</text>
  </svg>`;
}

/**
 * The numbers run from '9' (index 0) to '20' (index 11).
 */
const more = Array.from({ length: 12 }, (_, index) => String(index + 9));
/**
 * GB ends at trap 8. Other countries get 21 drawings: the eight jackets, '9' to '20' in plain
 * grey, and '1A' in the colours of trap 1.
 */
const trapsOf = (country) => [
  ...jackets[country].map((colours, index) => [String(index + 1), colours]),
  ...(country === 'GB'
    ? []
    : [...more, '1A'].map((number) => [number, number === '1A' ? jackets[country][0] : plain])),
];

/** The drawings by the names of their files. */
export const traps = Object.fromEntries(
  Object.keys(jackets).flatMap((country) =>
    trapsOf(country).map(([number, colours]) => [`silks/${country}/${number}`, jacket(number, colours)]),
  ),
);
