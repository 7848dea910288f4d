export { AppMain as default } from '#/shell/root/AppMain';
