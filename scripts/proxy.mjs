// Everything that the development server does not build itself comes from the stand-in operator.
const served = /^\/($|index\.html$|@|node_modules\/|src\/|assets\/|[\w.-]+\.(css|js|map|ico|webmanifest)$)/;

export default {
  '/': {
    ws: true,
    target: `http://127.0.0.1:${process.env.OPERATOR_PORT}`,
    bypass({ url }) {
      // The live reload connects to "/?token=…".
      const [path] = url.split('?');
      return served.test(path) && path !== '/config.js' ? url : undefined;
    },
  },
};
