// Forwards all requests to the simulated operator, except for files that the development server builds itself.
const served = /^\/($|index\.html$|@|node_modules\/|src\/|assets\/|[\w.-]+\.(css|js|map|ico|webmanifest)$)/;

export default {
  '/': {
    ws: true,
    target: `http://127.0.0.1:${process.env.OPERATOR_PORT}`,
    bypass({ url }) {
      // Live reload connects to "/?token=…", so the query is ignored.
      const [path] = url.split('?');
      return served.test(path) && path !== '/config.js' ? url : undefined;
    },
  },
};
