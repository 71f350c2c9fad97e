import source from '@/assets/images/pictures/StandupTrainPanelGlyph.svg';
import {basePalette} from '@/theme/basePalette';
import type {DrawingProps} from './Drawing';
import {picture} from './picture';

const Glyph = picture(source);

interface StandupTrainPanelGlyphProps extends DrawingProps {
  /** "trainingComplete" turns the badge green. */
  variant?: string;
}

export const StandupTrainPanelGlyph = ({variant, ...props}: StandupTrainPanelGlyphProps) => (
  <Glyph
    {...props}
    color={variant === 'trainingComplete' ? basePalette.stats.chart_positive : undefined}
  />
);
