import {memo} from 'react';
import {RatioCard} from './RatioCard';

interface UprightVsSlouchCardProps {
  upTimeInMin?: number;
  slouchTimeInMin?: number;
  hasData: boolean;
  toggleInfoPopup: () => void;
}

export const UprightVsSlouchCard = memo(function UprightVsSlouchCard({
  upTimeInMin = 0,
  slouchTimeInMin = 0,
  ...card
}: UprightVsSlouchCardProps) {
  return (
    <RatioCard
      {...card}
      bad={{label: 'slouch_title', minutes: slouchTimeInMin}}
      good={{label: 'upright_title', minutes: upTimeInMin}}
      subtitle="upright_vs_slouch_aim_title"
      title="upright_vs_slouch_title"
    />
  );
});
