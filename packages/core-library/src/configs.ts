export interface CoreConfigs {
  /** Language tag of the user, such as "es-AR" or a bare "es". */
  locale?: string;
}

let configs: CoreConfigs = {};

/** What the host tells the library about its user, read anew at every call. */
export const Configs = {
  /** Replaces the whole record: a field left out is gone. */
  setConfigs(next: CoreConfigs): void {
    configs = next;
  },
  getConfigs(): CoreConfigs {
    return configs;
  },
};
