import { Component } from '@angular/core';

@Component({ selector: 'zep-root', template: `hello` })
export class App {}
