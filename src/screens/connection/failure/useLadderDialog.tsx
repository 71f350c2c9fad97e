import {type ReactElement, type ReactNode, useEffect, useEffectEvent} from 'react';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {IS_LOW_SCREEN} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {type ConnectionFlow, HALF_SECOND_TIMEOUT} from '@/constants/connectionFlowConstants';
import type {TextKey} from '@/i18n/i18n';
import {calcHeight} from '@/utils/sizeUtils';
import {ConnectionErrorDialog} from './ConnectionErrorDialog';
import type {LadderButton, LadderOffer, LadderStep, WayOut} from './ladder';

/** One dialog of a ladder, as its page has it. */
export interface ConnectionDialogState {
  isDialogVisible: boolean;
  setDialogVisible: (isVisible: boolean) => void;
  /** To be drawn by the page; shows itself when it is time. */
  dialog: ReactElement;
}

interface FailureLook {
  popupName: string;
  image: ReactNode;
  title?: TextKey;
  instructionsTitleOne?: TextKey;
  instructionsTitleThree?: TextKey;
}

/** Small screens have to hold the buttons as well. */
const PICTURE_HEIGHT = IS_LOW_SCREEN ? 80 : calcHeight(160);
const PICTURE_SIZE = {width: 1.2 * PICTURE_HEIGHT, height: PICTURE_HEIGHT};

/** The same for the failures of exercises and of other pages. */
export const failureLooks = {
  notConnected: {
    popupName: AnalyticPopups.SENSOR_NOT_CONNECTED,
    image: <icons.IconSensorNotConnected {...PICTURE_SIZE} />,
    title: 'sensor_not_connected',
    instructionsTitleOne: 'press_power_button',
    instructionsTitleThree: 'bluetooth_on',
  },
  stillNotConnected: {
    popupName: AnalyticPopups.UNABLE_TO_CONNECT,
    image: <SVG.IconCantConnectCat {...PICTURE_SIZE} />,
    title: 'still_cant_connect',
    instructionsTitleOne: 'turn_sensor_off',
    instructionsTitleThree: 'turn_bluetooth_off',
  },
  restart: {
    popupName: AnalyticPopups.RESTART_APP,
    image: <icons.IconSensorConnectError {...PICTURE_SIZE} />,
  },
} satisfies Record<string, FailureLook>;

interface LadderDialogOptions<Situation> {
  step: LadderStep<Situation>;
  situation: Situation;
  look: FailureLook;
  offer: LadderOffer;
  /** Takes the dialog away. */
  isConnected: boolean;
  /** For analytics. */
  screenName: string;
  /** Chooses the text of the last dialog. */
  connectionFlow?: ConnectionFlow;
  take: (wayOut: WayOut) => void;
}

/** Shows one dialog of a ladder half a second after it is due, unless the situation changes first. */
export function useLadderDialog<Situation>({
  step,
  situation,
  look: {popupName, ...look},
  offer,
  isConnected,
  screenName,
  connectionFlow,
  take,
}: LadderDialogOptions<Situation>): ConnectionDialogState {
  const {isVisible, show, hide, toggle, sheet} = useDialog({popup: {screenName, popupName}});

  const moment = step.askedAt.map(name => situation[name]).join();
  const awaitDialog = useEffectEvent((_moment: string) => {
    const timer = step.isDue(situation) ? setTimeout(show, HALF_SECOND_TIMEOUT) : undefined;
    return () => clearTimeout(timer);
  });
  useEffect(() => awaitDialog(moment), [moment]);

  useEffect(() => {
    if (isConnected && isVisible) {
      void hide();
    }
  }, [isConnected, isVisible]);

  const leave = (leadsTo: readonly WayOut[]) => {
    for (const wayOut of leadsTo) {
      take(wayOut);
    }
  };
  const createAction = ({title, buttonText, leadsTo}: LadderButton, eventName: string) => ({
    title,
    action: () => {
      void hide({eventName, buttonText});
      leave(leadsTo);
    },
  });

  const dialog = (
    <ConnectionErrorDialog
      {...sheet}
      {...look}
      connectionFlow={connectionFlow}
      displayName={step.displayName}
      negativeAction={
        offer.second && createAction(offer.second, AnalyticEvents.popup_secondary_cta_tapped)
      }
      onModalClose={source => {
        void hide({source});
        leave(offer.close);
      }}
      positiveAction={createAction(offer.first, AnalyticEvents.popup_main_cta_tapped)}
    />
  );

  return {isDialogVisible: isVisible, setDialogVisible: toggle, dialog};
}
