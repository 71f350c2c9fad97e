/*
 * Shows cards and the small parts around them: indicators, dividers and shadows. Cards and shadow
 * boxes are made from the library's own lists, SHADOW_STYLE and SIDES, so an entry added there
 * appears here without a change. Each one carries its entry's name as its text.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {ActiveIndicator} from '@/components/common/ActiveIndicator';
import {Card} from '@/components/common/Card';
import {Divider} from '@/components/common/Divider';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';
import {Text} from '@/components/common/Text';
import {ShadowBox, SIDES} from '@/components/dialogs/modal/ShadowBox';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Sample} from '../Sample';

/**
 * The heading for the cards is a Sample without content. The cards follow outside of it, so its
 * padding of 24 at the sides doesn't narrow them and their shadows have the page's full width.
 */
export default function Cards() {
  // One count for all cards with a shadow: a tap on any of them raises the number on each. The
  // disabled card has a handler of its own that counts nothing.
  const [taps, setTaps] = useState(0);
  return (
    <>
      <Sample name="ActiveIndicator: active, with a label, idle">
        <View style={{flexDirection: 'row', gap: 12}}>
          <ActiveIndicator />
          <ActiveIndicator emphasizeTransition label="Training" />
          <ActiveIndicator idle label="Paused" />
        </View>
      </Sample>
      <Sample name="Card in each shadow, and disabled; Divider">{null}</Sample>
      {Object.entries(SHADOW_STYLE).map(([name, shadowStyle]) => (
        <Card
          cardStyle={{padding: 16, marginBottom: 20}}
          key={name}
          onPress={() => setTaps(taps + 1)}
          shadowStyle={shadowStyle}
        >
          <Text isNotTranslated style={typography.body_medium.DarkSemiBold}>
            {name}
          </Text>
          <Divider style={{marginVertical: 12}} />
          <Text isNotTranslated style={typography.body_small.GreyMedium}>
            {`Sinks while it is held. Taps: ${taps}`}
          </Text>
        </Card>
      ))}
      <Card cardStyle={{padding: 16, marginBottom: 20}} disabled onPress={() => {}}>
        <Text isNotTranslated style={typography.body_medium.GreyMedium}>
          Disabled
        </Text>
      </Card>
      <Sample name="ShadowBox on each side">
        <View style={{flexDirection: 'row', flexWrap: 'wrap', gap: 24}}>
          {SIDES.map(side => (
            <ShadowBox
              key={side}
              sides={[side]}
              style={{width: 140, padding: 16, backgroundColor: colors.white}}
            >
              <Text isNotTranslated style={typography.body_small.GreyMedium}>
                {side}
              </Text>
            </ShadowBox>
          ))}
        </View>
      </Sample>
    </>
  );
}
