export { ModalHost } from '../../../packages/norvela/src/components/ModalHost/ModalHost';
