import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {Card} from '@/components/common/Card';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';

interface StatsCardProps {
  cardStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The panel that every card of the statistics stands on. */
export function StatsCard({cardStyle, children}: StatsCardProps) {
  return (
    <Card cardStyle={[styles.card, cardStyle]} shadowStyle={SHADOW_STYLE.SHADOW_REGULAR}>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({card: {marginBottom: 16, padding: 16}});
