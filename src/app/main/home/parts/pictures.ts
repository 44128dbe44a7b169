import { FILES_BASE_URL } from '../../../utils/constants';

/** Pictures of the demo world, as its server draws them. */
const folder = `${FILES_BASE_URL}/vantorelle/upload`;
export const face = (name: string): string => `${folder}/people/${name}.png`;
export const frame = (name: string): string => `${folder}/frames/${name}.png`;
export const scene = (name: string): string => `${folder}/scenes/${name}.jpg`;
