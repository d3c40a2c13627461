// The boot configuration: under which licence this site runs, and where its servers are. It can be edited
// after a build, too. OPERATING.md tells every setting; what is left out takes the value given there.
globalThis.GLOBALS = {
  // 0 Nacional, 1 Madrid, 4 Mexico, 21 Colombia, 22 Panama
  LICENSE_TYPE: 0,
  // The origin of the operator's servers, such as 'https://m.example.com'. Empty: that of this page.
  DOMAIN: '',
};
