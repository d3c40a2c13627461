export { SportsMenu } from './sports-menu';
export { UserMenu } from './user-menu';
