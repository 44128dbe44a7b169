import { API_HOST_URL } from '../../../utils/constants';

/** Set by the build, see `tools/build-settings.ts`. */
declare const BUILD_BROKER_PAGE: string;

/** Where a broker opens an account. The local server has such a page of its own. */
export const brokerPage = `${BUILD_BROKER_PAGE || `${API_HOST_URL}/broker/`}#/user/reg/from=vant`;
