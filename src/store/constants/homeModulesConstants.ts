export const homeModulesConstants = {
  REQUEST_HOME_MODULES: 'REQUEST_HOME_MODULES',
} as const;
