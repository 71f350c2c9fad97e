import {useState} from 'react';
import {Button as PlainButton, View} from 'react-native';
import {Text} from '@/components/common/Text';
import * as alertPresets from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {CalibrationIncompleteDialog} from '@/components/dialogs/CalibrationIncompleteDialog';
import {DatePicker} from '@/components/dialogs/DatePicker';
import {Dialog} from '@/components/dialogs/Dialog';
import {InfoDialog} from '@/components/dialogs/InfoDialog';
import {ModalPopup} from '@/components/dialogs/ModalPopup';
import {Modal} from '@/components/dialogs/modal/Modal';
import {Select} from '@/components/dialogs/Select';
import {useCountryDialog} from '@/components/dialogs/useCountryDialog';
import {useDfuChargeSensorDialog} from '@/components/dialogs/useDfuChargeSensorDialog';
import {useLanguageConfirmationDialog} from '@/components/dialogs/useLanguageConfirmationDialog';
import {useLanguageDialog} from '@/components/dialogs/useLanguageDialog';
import {useSomethingWentWrongDialog} from '@/components/dialogs/useSomethingWentWrongDialog';
import {changeLanguage} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {getLanguageFromCode, type LanguageOption} from '@/utils/languages';
import {Sample} from '../Sample';

const GENDERS = ['male', 'female'];

export default function Dialogs() {
  return (
    <>
      <Alerts />
      <Pickers />
      <FixedDialogs />
      <Queue />
    </>
  );
}

function Alerts() {
  const {alert, setAlertProps, toggleAlert} = useAlert();
  return (
    <Sample name="Alerts">
      {Object.entries(alertPresets).map(([name, preset]) => (
        <PlainButton
          key={name}
          title={name}
          onPress={() => {
            setAlertProps(preset);
            toggleAlert(true);
          }}
        />
      ))}
      {alert}
    </Sample>
  );
}

function Pickers() {
  const {language} = useTranslation();
  const [country, setCountry] = useState('US');
  const [gender, setGender] = useState<string>();
  const [birthday, setBirthday] = useState(new Date(1984, 4, 10));
  const countries = useCountryDialog(country, chosen => setCountry(chosen.isoCode2));
  const confirmation = useLanguageConfirmationDialog({
    onClose: chosen => chosen && changeLanguage(chosen.code),
  });
  const languages = useLanguageDialog(language, (chosen: LanguageOption) => {
    if (chosen.code !== language) {
      confirmation.setData({
        sourceLanguage: getLanguageFromCode(language) ?? null,
        destinationLanguage: chosen,
      });
      confirmation.toggleDialog(true);
    }
  });

  return (
    <Sample name="Pickers">
      <PlainButton title={`Country: ${country}`} onPress={() => countries.toggleModal(true)} />
      <PlainButton title={`Language: ${language}`} onPress={() => languages.toggleModal(true)} />
      <Select
        displayName="Gender"
        footerLabel="select_gender"
        items={GENDERS}
        label="gender_at_birth"
        labelGenerator={item => item ?? '-'}
        onPress={setGender}
      />
      <Text isNotTranslated>{`Chosen: ${gender ?? 'nothing yet'}`}</Text>
      <DatePicker
        chosenLabel={birthday.toLocaleDateString(language)}
        label="birthday"
        setDate={setBirthday}
        value={birthday}
      />
      {countries.list}
      {languages.list}
      {confirmation.dialog}
    </Sample>
  );
}

function FixedDialogs() {
  const [shown, setShown] = useState('');
  const hide = () => setShown('');
  const failure = useSomethingWentWrongDialog();
  const charge = useDfuChargeSensorDialog();

  const showCharge = () => {
    charge.setDialogVisible(true);
    setTimeout(() => charge.setDialogVisible(false), 3000);
  };

  return (
    <Sample name="Fixed dialogs">
      <PlainButton title="Something went wrong" onPress={() => failure.toggleModal(true)} />
      <PlainButton title="Charge the sensor (3 seconds)" onPress={showCharge} />
      {['Popup', 'Calibration', 'Information', 'Support'].map(name => (
        <PlainButton key={name} title={name} onPress={() => setShown(name)} />
      ))}
      {failure.dialog}
      {charge.dialog}
      <ModalPopup
        isVisible={shown === 'Popup'}
        onBackdropClose={hide}
        onClose={hide}
        onNeutralAction={hide}
        onPositiveAction={hide}
        subtitle="assesment_already_done_override_3"
        title="assesment_already_done_today"
      />
      <CalibrationIncompleteDialog
        isVisible={shown === 'Calibration'}
        onClose={hide}
        onGoToPostureTraining={hide}
      />
      <InfoDialog
        description="uptime_description"
        displayName="Information"
        isVisible={shown === 'Information'}
        onClose={hide}
        title="uptime_title"
      />
      <Modal displayName="Support" isVisible={shown === 'Support'} onClose={hide}>
        <Dialog onClose={hide} onSecondaryCta={hide} withSupport>
          <Text>check_internet</Text>
        </Dialog>
      </Modal>
    </Sample>
  );
}

/** The sheets hand over to each other; each shows only once the one before it has gone. */
function Queue() {
  const [step, setStep] = useState(0);
  const [isEverything, setIsEverything] = useState(false);
  const sheets = [1, 2, 3];
  return (
    <Sample name="Queue">
      <PlainButton title="One after another" onPress={() => setStep(1)} />
      <PlainButton title="All at once" onPress={() => setIsEverything(true)} />
      {sheets.map(number => (
        <Modal key={number} displayName={`Step ${number}`} isVisible={step === number}>
          <Dialog hideClose>
            <View style={{padding: 24}}>
              <PlainButton title={`Leave step ${number}`} onPress={() => setStep(number + 1)} />
            </View>
          </Dialog>
        </Modal>
      ))}
      {sheets.map(number => (
        <Together key={number} number={number} isRaised={isEverything} />
      ))}
      <PlainButton title="Reset" onPress={() => setIsEverything(false)} />
    </Sample>
  );
}

function Together({number, isRaised}: {number: number; isRaised: boolean}) {
  const [isClosed, setIsClosed] = useState(false);
  return (
    <Modal displayName={`Together ${number}`} isVisible={isRaised && !isClosed}>
      <Dialog hideClose>
        <View style={{padding: 24}}>
          <PlainButton title={`Close sheet ${number}`} onPress={() => setIsClosed(true)} />
        </View>
      </Dialog>
    </Modal>
  );
}
