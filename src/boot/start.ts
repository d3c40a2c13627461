// Starts the application, whose script the page already preloads.
import './missing-functions';
import { pageScripts } from '../app/core/page-scripts';

const { href } = document.querySelector<HTMLLinkElement>('link[rel=modulepreload]')!;
const application = Object.assign(document.createElement('script'), { type: 'module', src: href });
// The cookie notice for new customers is drawn first, since the application then keeps the processor busy. The
// application starts even if the notice fails.
void Promise.resolve(pageScripts.firstContentShown).finally(() => document.body.append(application));
