import type {ExpoConfig} from 'expo/config';
import defaults from './src/platform/settings/defaults.json';
import type {AppLanguage} from './src/utils/languages';

type SettingName = keyof typeof defaults;

// Expo refuses a variable `ENV` in `.env`, because shells read it too.
const environment: NodeJS.ProcessEnv = {...process.env, ENV: process.env.APP_ENV};

/** Every build setting comes from the environment (or `.env`), else it keeps its default. */
const settings = Object.fromEntries(
  (Object.keys(defaults) as SettingName[]).map(name => [name, environment[name] ?? defaults[name]]),
) as Record<SettingName, string>;

const BRANDS = {
  orvello: {
    name: 'Orvello',
    slug: 'orvello',
    identifier: 'com.example.orvello',
    splashColor: '#FFFFFF',
  },
  razareruvad: {
    name: 'Velmo Kindra',
    slug: 'velmo-kindra',
    identifier: 'com.example.velmokindra',
    splashColor: '#FFFFFF',
  },
} as const;

const brands = Object.keys(BRANDS) as (keyof typeof BRANDS)[];
const brandFolder = brands.find(name => name === settings.APP_BRAND);
// The app would take some things from one brand and some from the other.
if (!brandFolder) {
  throw new Error(`APP_BRAND is "${settings.APP_BRAND}", but has to be ${brands.join(' or ')}`);
}
const brand = BRANDS[brandFolder];
const brandAsset = (file: string) => `./src/brands/${brandFolder}/assets/${file}`;

/** What iPhones tell the user when the app asks for something. */
const REASONS = {
  en: {
    NSBluetoothAlwaysUsageDescription: `${brand.name} uses Bluetooth to connect to your posture sensor.`,
    NSCameraUsageDescription: `${brand.name} films your movements for the assessment that you start.`,
    NSMicrophoneUsageDescription: `${brand.name} films without sound and doesn't need your microphone.`,
    NSPhotoLibraryAddUsageDescription: `${brand.name} saves the recordings of your assessment to your photos.`,
    NSPhotoLibraryUsageDescription: `${brand.name} gets only the videos that you pick.`,
    NSFaceIDUsageDescription: `${brand.name} makes sure that it is you before it deletes your account.`,
    NSLocationWhenInUseUsageDescription:
      'Your phone needs location access to find Bluetooth devices nearby.',
    NSUserTrackingUsageDescription: `Your choice helps us learn which parts of ${brand.name} help people most.`,
  },
  es: {
    NSBluetoothAlwaysUsageDescription: `${brand.name} usa Bluetooth para conectarse a tu sensor de postura.`,
    NSCameraUsageDescription: `${brand.name} graba tus movimientos para la evaluación que inicias.`,
    NSMicrophoneUsageDescription: `${brand.name} graba sin sonido y no necesita tu micrófono.`,
    NSPhotoLibraryAddUsageDescription: `${brand.name} guarda las grabaciones de tu evaluación en tus fotos.`,
    NSPhotoLibraryUsageDescription: `${brand.name} recibe solo los vídeos que eliges.`,
    NSFaceIDUsageDescription: `${brand.name} se asegura de que eres tú antes de eliminar tu cuenta.`,
    NSLocationWhenInUseUsageDescription:
      'Tu teléfono necesita acceso a la ubicación para encontrar dispositivos Bluetooth cercanos.',
    NSUserTrackingUsageDescription: `Tu elección nos ayuda a saber qué partes de ${brand.name} ayudan más a las personas.`,
  },
};

/** Links to other apps. A phone tells only about these whether it has an app for them. */
const OPENED_SCHEMES = ['https', 'mailto', 'quendal', 'qvt-velmo', 'sms', 'tel', 'whatsapp'];

const {GOOGLE_SERVICES_ANDROID, GOOGLE_SERVICES_IOS, SENTRY_ORG, SENTRY_PROJECT} = process.env;

/** Release builds upload what makes crash reports readable; SENTRY_AUTH_TOKEN lets them. */
const sentryPlugins: NonNullable<ExpoConfig['plugins']> =
  SENTRY_ORG && SENTRY_PROJECT
    ? [['@sentry/react-native', {organization: SENTRY_ORG, project: SENTRY_PROJECT}]]
    : [];

export default (): ExpoConfig => ({
  name: brand.name,
  slug: brand.slug,
  version: '1.0.0',
  orientation: 'portrait',
  // Android needs `expo-system-ui` for that.
  userInterfaceStyle: 'light',
  scheme: 'velmo-msk',
  icon: brandAsset('icon.png'),
  ios: {
    bundleIdentifier: brand.identifier,
    // Expo would take the whole folder for an empty path.
    googleServicesFile: GOOGLE_SERVICES_IOS || undefined,
    // Even an empty list is a right that the app would have to be signed with.
    associatedDomains: settings.APP_LINK_HOST ? [`applinks:${settings.APP_LINK_HOST}`] : undefined,
    infoPlist: {
      ...REASONS.en,
      LSApplicationQueriesSchemes: OPENED_SCHEMES,
      UIBackgroundModes: ['bluetooth-central', 'fetch', 'remote-notification'],
    },
  },
  android: {
    package: brand.identifier,
    googleServicesFile: GOOGLE_SERVICES_ANDROID,
    // Health data stays out of the system's cloud backup.
    allowBackup: false,
    adaptiveIcon: {
      foregroundImage: brandAsset('adaptive-icon.png'),
      backgroundColor: brand.splashColor,
    },
    permissions: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'BLUETOOTH_CONNECT',
      'BLUETOOTH_SCAN',
      'CAMERA',
      'POST_NOTIFICATIONS',
      'WAKE_LOCK',
    ],
    // Libraries and Expo's template ask for them. The app reads no files but its own. It does write
    // others: before Android 13, recordings reach the gallery only with the permission to write.
    blockedPermissions: [
      // Nobody needs the phone's advertising id.
      'com.google.android.gms.permission.AD_ID',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.READ_MEDIA_AUDIO',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VIDEO',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
    ],
    intentFilters: settings.APP_LINK_HOST
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: [{scheme: 'https', host: settings.APP_LINK_HOST, pathPrefix: '/reset-password'}],
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : [],
  },
  // English, too: else iPhones speak Spanish to users who have it as their second language.
  locales: {en: {ios: REASONS.en}, es: {ios: REASONS.es}} satisfies Record<AppLanguage, object>,
  web: {bundler: 'metro', output: 'single', name: brand.name},
  plugins: [
    './scripts/withFirebase',
    ...sentryPlugins,
    './scripts/withBluetoothScan',
    './scripts/withNewestLink',
    './scripts/withTextSizeChanges',
    ['react-native-permissions', {iosPermissions: ['Bluetooth', 'Camera', 'PhotoLibraryAddOnly']}],
    [
      'expo-build-properties',
      {
        ios: {useFrameworks: 'static'},
        android: {
          // Braze asks for Android 7.1.
          minSdkVersion: 25,
          // Before Android 9 it is allowed unless somebody says no. Debug builds allow it for the bundler.
          usesCleartextTraffic: false,
          // Release builds rename classes. Session recording looks for its own by name, and the client
          // for firmware reads the contents of an image into its own.
          extraProguardRules: [
            '-keep class com.uxcam.** {*;}',
            '-dontwarn com.uxcam.**',
            '-keep class no.nordicsemi.android.dfu.** {*;}',
          ].join('\n'),
          manifestQueries: {
            intent: OPENED_SCHEMES.map(scheme => ({action: 'VIEW', data: {scheme}})),
          },
        },
      },
    ],
    // The app hands over its key when it starts. Below warnings, Android's system log would get whole push
    // messages.
    ['@braze/expo-plugin', {logLevel: 5}],
    [
      'expo-splash-screen',
      {image: brandAsset('splash.png'), imageWidth: 180, backgroundColor: brand.splashColor},
    ],
    [
      'expo-font',
      {
        // Android names a font after its file. iPhones would take the name inside, which is another.
        android: {
          fonts: [
            './src/assets/fonts/Gilroy-Regular.ttf',
            './src/assets/fonts/Gilroy-Medium.ttf',
            './src/assets/fonts/Gilroy-SemiBold.ttf',
          ],
        },
      },
    ],
    [
      'expo-tracking-transparency',
      {userTrackingPermission: REASONS.en.NSUserTrackingUsageDescription},
    ],
    // Sounds accompany what is on the screen; nothing is recorded and nothing plays on behind it. The library could
    // record, though, so Apple wants a reason for the microphone.
    ['expo-audio', {recordAudioAndroid: false, enableBackgroundPlayback: false}],
    'expo-video',
    'expo-image-picker',
    // Each writes the reason for Face ID, and the last one counts.
    ['expo-secure-store', {faceIDPermission: REASONS.en.NSFaceIDUsageDescription}],
    ['expo-local-authentication', {faceIDPermission: REASONS.en.NSFaceIDUsageDescription}],
    'expo-sqlite',
    // Android shows only its shape. Without it notifications get a grey square.
    ['expo-notifications', {icon: brandAsset('notification.png')}],
    // Neither English nor Spanish is read from right to left. Androids in Arabic or Hebrew would mirror them.
    ['expo-localization', {supportsRTL: false}],
    './scripts/withLeftToRight',
    'react-native-email-link',
  ],
  // In the browser, code that several screens share comes with the first of them, not at the start.
  experiments: {chunking: {mode: 'granular'}},
  extra: {settings},
});
