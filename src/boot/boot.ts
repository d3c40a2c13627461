import { bootConfiguration } from '../app/frame/globals';

// Detected by the start-up script.
bootConfiguration().PLATFORM ??= 'smartphone';
