// The boot configuration: the licence of this site and the address of its servers. It can also be edited after a
// build. OPERATING.md describes all settings and their defaults.
globalThis.GLOBALS = {
  // 0 Nacional, 1 Madrid, 4 Mexico, 21 Colombia, 22 Panama
  LICENSE_TYPE: 0,
  // The origin of the operator's servers, such as 'https://m.example.com'. If empty, the origin of this page is used.
  DOMAIN: '',
};
