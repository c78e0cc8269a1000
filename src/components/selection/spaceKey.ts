export { spaceKey } from '../../../packages/norvela/src/components/spaceKey';
