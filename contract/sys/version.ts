import { operation, optionalText } from '../define.ts';

/** What is new in a version of the client. */
export interface VersionInfo {
  version: string;
  /** As it is shown. */
  effective_time: string;
  /** HTML. */
  description: string;
}

export const version = {
  /** The newest version when the asked one is not known. */
  'sys/version/search_current_version': operation<VersionInfo>()({ version: optionalText, platform: optionalText }),
};
