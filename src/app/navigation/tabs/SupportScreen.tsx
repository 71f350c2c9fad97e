import {SupportPage} from '@/components/templates/SupportPage';
import {ORVELLO_SUPPORT_PAGE} from '@/constants/urls';

/** The brand's help pages. */
export const SupportScreen = () => <SupportPage url={ORVELLO_SUPPORT_PAGE} />;
