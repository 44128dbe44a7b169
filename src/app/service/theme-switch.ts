import { computed, inject, Injectable } from '@angular/core';
import { replaceAsked } from '../utils/address-settings';
import { storage } from '../utils/storage';
import { stored } from '../utils/stored';
import { EventService } from './event.service';
import { chosenTheme, showTheme } from './theme';

/** Day and night, for every page with a switch between them: all show the same. */
@Injectable({ providedIn: 'root' })
export class ThemeSwitch {
  private readonly eventService = inject(EventService);
  private readonly settings = stored('setting');
  private readonly asked = stored('URL_PARAMS');
  readonly isNight = computed(() => {
    this.settings();
    this.asked();
    return chosenTheme() === 'night';
  });

  /** Whoever has seen a switch has chosen what it says: his theme no longer follows the system. */
  keep(): void {
    const { lang = 'zh_CN', theme_mode = chosenTheme() } = storage.read('setting');
    storage.change('setting', { lang, theme_mode });
  }

  toggleTheme(): void {
    const theme_mode = this.isNight() ? 'day' : 'night';
    replaceAsked({ theme_mode });
    const data = storage.change('setting', { theme_mode });
    showTheme(theme_mode);
    this.eventService.setUserOperation({ code: '0', msg: 'success', type: 'theme_mode', data });
  }
}
