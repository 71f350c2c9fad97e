export {BrazeAnalyticsProvider} from './BrazeAnalyticsProvider';
export {KafkaAnalyticsProvider} from './KafkaAnalyticsProvider';
export {SegmentAnalyticsProvider} from './SegmentAnalyticsProvider';
