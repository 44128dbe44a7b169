import { Component } from '@angular/core';

@Component({ selector: 'app-parts', template: '' })
export class PartsPage {}
