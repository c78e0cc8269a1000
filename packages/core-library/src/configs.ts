export interface CoreConfigs {
  /** Language tag of the user, such as "es-AR" or a bare "es". */
  locale?: string;
}

let configs: CoreConfigs = {};

/**
 * Settings that the host application passes to the library. Each function reads them when it is called, so
 * changes take effect at once.
 */
export const Configs = {
  /** Replaces all settings: a field that is left out becomes undefined. */
  setConfigs(newConfigs: CoreConfigs): void {
    configs = newConfigs;
  },
  getConfigs(): CoreConfigs {
    return configs;
  },
};
