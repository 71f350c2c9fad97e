/*
 * Checks how brand colours are laid over the base palette and its roles, and that text styles pick
 * up the result. Both brands are built explicitly, so the outcome doesn't depend on the configured
 * one.
 */
import {createColors} from './colors';
import {createTypography} from './typography';

describe('colours', () => {
  const orvello = createColors('orvello');
  const razareruvad = createColors('razareruvad');

  it('lays the brand over roles and a few base colours only', () => {
    // `primary` changes while `velmo_pumpkin` keeps its base value: an overlay replaces names, not
    // the colours behind them.
    expect(orvello).toMatchObject({
      primary: '#07CB79',
      velmo_pumpkin: '#F57C00',
      buttonDisabled: '#E5E9EC',
      buttonCancel: '#F16658',
      skin: '#07CB79',
      slouch_skin: '#EF8C8C',
      activeIndicatorBg: '#74B43026',
    });
    // `toEqual` would also catch a key left over from the base `alert`, which the overlay replaces
    // whole.
    expect(orvello.alert).toEqual({success: '#0757CA', info: '#0757CA', error: '#0757CA'});
  });

  it('keeps the base value of every role without an overlay', () => {
    expect(razareruvad).toMatchObject({
      primary: '#F57C00',
      buttonDisabled: '#F5F6F7',
      skin: '#FECDA5',
      titleText: '#000',
    });
    expect(razareruvad.alert.error).toBe('#F16658');
  });
});

describe('text styles', () => {
  it('take size, weight and the colour of the brand', () => {
    const typography = createTypography(createColors('orvello'));
    expect(typography.caption.RedFormMedium).toEqual({
      fontSize: 12,
      lineHeight: 16,
      fontFamily: 'Gilroy-Medium',
      color: '#B54242',
    });
    expect(typography.body_large.DarkRegular).toEqual({
      fontSize: 18,
      lineHeight: 24,
      fontFamily: 'Gilroy-Regular',
      color: '#202130',
    });
    // Styles named Orange follow the brand's primary colour, which is green here.
    expect(typography.title.OrangeSemiBold).toEqual(typography.title.PrimarySemiBold);
    expect(createTypography(createColors('razareruvad')).title.PrimarySemiBold.color).toBe(
      '#F57C00',
    );
  });
});
