import {Component, memo, type ReactNode} from 'react';
import {isRecent} from '@/utils/isRecent';
import {FallbackChart} from './FallbackChart';
import {type ChartProps, StableChart} from './StableChart';

/** ms between two drawings. */
const PAUSE = 100;
const MAX_FAILURES = 3;

interface State {
  /** What is drawn; newer values wait for the end of the pause. */
  drawn: ChartProps;
  hasFailed: boolean;
  failures: number;
}

/** Draws the chart, but not too often, and not again and again when it can't be drawn. */
class Guard extends Component<ChartProps, State> {
  override state: State = {drawn: this.props, hasFailed: false, failures: 0};
  private drawnAt = Date.now();
  private timer: ReturnType<typeof setTimeout> | undefined;

  static getDerivedStateFromError(): Partial<State> {
    return {hasFailed: true};
  }

  override componentDidCatch(error: unknown): void {
    console.warn('SafeChart error:', error);
    this.setState(({failures}) => ({failures: failures + 1}));
  }

  override componentDidUpdate(previous: ChartProps): void {
    if (previous !== this.props) {
      clearTimeout(this.timer);
      const isPausing = isRecent(this.drawnAt, PAUSE);
      this.timer = setTimeout(this.drawNewest, isPausing ? this.drawnAt + PAUSE - Date.now() : 0);
    }
  }

  override componentWillUnmount(): void {
    clearTimeout(this.timer);
  }

  override render(): ReactNode {
    const {drawn, hasFailed, failures} = this.state;
    if (failures >= MAX_FAILURES || drawn.formattedStatsData.length === 0) {
      return null;
    }
    return hasFailed ? <FallbackChart /> : <StableChart {...drawn} />;
  }

  private readonly drawNewest = (): void => {
    this.drawnAt = Date.now();
    this.setState({drawn: this.props, hasFailed: false});
  };
}

export const SafeChart = memo(Guard);
