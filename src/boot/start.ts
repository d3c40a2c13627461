// Starts the application. Its script is there by then, or on its way: the page names it in a link.
import { pageScripts } from '../app/core/page-scripts';

const { href } = document.querySelector<HTMLLinkElement>('link[rel=modulepreload]')!;
const application = Object.assign(document.createElement('script'), { type: 'module', src: href });
// A new customer's first look is drawn before the application keeps the processor busy, which starts whatever comes of it.
void Promise.resolve(pageScripts.firstContentShown).finally(() => document.body.append(application));
