/*
 * Draws one phone for an address with a brand, else both.
 */
import {registerRootComponent} from 'expo';
import {shown} from './address';
import {BothBrands} from './BothBrands';
import {Phone} from './Phone';

registerRootComponent(shown.brand ? Phone : BothBrands);
