import {FACTORY_SWITCHES, simulatedPhone} from '@/platform/simulatedPhone';

// The key stores of real phones take 5 to 50 ms for each call.
FACTORY_SWITCHES.secureStoreDelay = 20;
simulatedPhone.reset();
