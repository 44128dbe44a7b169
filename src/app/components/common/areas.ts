import sheet from '../../../theme/areas.css' with { loader: 'text' };
import { areaIcons } from './icon/area-icons';
import { icons } from './icon/icons';
import './icon/toolkit-icons';

/**
 * How the areas look beyond the first screen: the classes of `theme/areas.css` and the icons of `icon/area-icons.ts`.
 * `app-page-bar` brings them to every page and dialog. What has no such bar, as a column of the home tab, begins with
 * `import '…/components/common/areas';`.
 */
Object.assign(icons, areaIcons);
const element = document.createElement('style');
element.textContent = sheet;
document.head.append(element);
