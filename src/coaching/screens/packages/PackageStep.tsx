/*
 * Edits one package, either in the wizard's draft or in a published listing, and saves it through
 * the same action. The route decides which list is used and which position in it, and the form
 * starts from the package found there or from the defaults for a new one. Form values hold the
 * price as typed text; they are turned into a request on each render for the total and the
 * completeness check, and again on saving. In the draft the screen outlives its save, so its route
 * parameters and fields are kept in step with the stored package.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { getCourseType } from '@/foundation/labels/option-labels';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { courseTypes } from '@/foundation/options/coaching';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { LONGEST_AMOUNT } from '@/payments/shared/fee-editor';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { FeeInput } from '@/ui/inputs/FeeInput';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { useKeyboard } from '@/ui/keyboard/use-keyboard';
import { BottomBar } from '@/ui/layout/BottomBar';
import { PageSection } from '@/ui/layout/PageSection';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { FloatingMessage } from '@/ui/share/FloatingMessage';
import { TextBody } from '@/ui/text/texts';
import { addCoachingPackages } from '../../actions';
import { ActiveSwitch } from '../../components/ActiveSwitch';
import { FigureRow } from '../../components/FigureRow';
import { totalPriceText } from '../../components/package-price';
import { requestOfPackage } from '../../package-request';
import { coachingOf, editPackagesOf } from '../../selectors';
import {
  formOf,
  isLastActive,
  isPackageComplete,
  KEEP_ONE_ACTIVE,
  NEW_PACKAGE,
  requestOf,
  typedPrice,
} from './package-form';
import { WheelField } from './WheelField';

const FIXED_PRICE =
  "▸ Note: You can't change price and quantity after it's published. If you wish to change, please make this package 'inactive' and add a new package.";

/** One package: of the wizard's draft, or with `edit` of a published listing. */
export default function PackageStep({ navigation, route }: ScreenProps<'CreateTrainingStep6'>) {
  // `edit` chooses the list, published or draft, while `packageMode` tells whether an existing
  // package is being changed. The two are independent: adding to a published listing has `edit`
  // true and the mode 'add'. Without any parameters the screen adds a package to the draft.
  const { edit = false, packageMode, packageIndex = null, coachId } = route.params ?? {};
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const { createPackages } = useAppSelector(coachingOf);
  // Both lists are selected in either case, because hooks must not be called conditionally;
  // `packages` below picks the one that counts.
  const editPackages = useAppSelector(editPackagesOf(coachId));
  // The list may be read again meanwhile, and its positions change.
  const [found] = useState(packageIndex === null ? undefined : editPackages[packageIndex]);
  const { keyboardHeight } = useKeyboard();
  const [isChoosingType, setChoosingType] = useState(false);
  // Published packages are converted to the request shape, so everything below can treat the two
  // lists alike.
  const packages = edit ? editPackages.map(requestOfPackage) : createPackages;
  // Locks price and quantity, in the draft as well. It follows the mode, not `saved`: a package
  // just added and reached again by going back still has the mode 'add', so its price can still be
  // changed.
  const isChanging = packageMode === 'edit';
  // Undefined for a new package, and also when the position no longer exists, such as index 1
  // after the draft has shrunk to one package. The form then falls back to the defaults, and
  // saving counts as adding.
  const saved = packageIndex === null ? undefined : packages[packageIndex];

  const { values, set, text, field, reset, submit } = useForm({
    start: formOf(saved ?? NEW_PACKAGE),
    send: async (form) => {
      // A second press, while the screen slides away, would add the package again.
      if (!navigation.isFocused()) return;
      if (edit) {
        // Position and `found` travel together: after another read the index alone could point at
        // a different package than the one this screen was opened for.
        if (coachId) await ask(addCoachingPackages(requestOf(form), packageIndex, { coachId, found }));
        return;
      }
      // Tests `saved` and not `packageIndex`, because an index can outlive the package it pointed
      // to. With two packages in the draft, a new one gets index 2, the place it takes at the end
      // of the list, while the action receives null.
      const isNewInDraft = !saved;
      // This screen stays in the stack below the preview. After going back to it, saving must update the package, not
      // add it again.
      if (isNewInDraft) navigation.setParams({ packageIndex: packages.length });
      await ask(addCoachingPackages(requestOf(form), isNewInDraft ? null : packageIndex));
    },
    withSpinner: edit,
  });
  // Left undefined for published listings. There `requestOfPackage` runs on every render and may
  // return a new object each time, so the effect would reset the fields while the user is typing.
  const savedInDraft = edit ? undefined : saved;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the fields follow the package when the preview changes or removes it
  useEffect(() => reset(), [savedInDraft]);
  // Computed from the unsaved values, so the total follows each keystroke: "12.50" becomes 1250
  // cents.
  const request = requestOf(values);
  const disabled = !isPackageComplete(request);
  // The header button is the only way to save when `edit` is set or the keyboard is open, since
  // the bottom bar is hidden then. Both buttons share `submit` and `disabled`.
  useHeaderButton(navigation, submit, { disabled });

  const switchActive = () => {
    // Judged by the saved packages, not by the form. A package saved as inactive can therefore be
    // switched on and off again freely, while the only one saved as active cannot be switched off.
    // Switching on is never blocked.
    const isNeeded = packageIndex !== null && isLastActive(packages, packageIndex);
    if (values.isActive && isNeeded) dispatch(openGlobalConfirmModal(KEEP_ONE_ACTIVE));
    else set('isActive', !values.isActive);
  };

  return (
    <>
      <StickyKeyboardScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        {isChanging && edit ? <ActiveSwitch isActive={values.isActive} onPress={switchActive} /> : null}
        <PageSection heading="Package">
          <CustomInput {...text('name')} autoCapitalize="words" dynamicHeader placeholder="Package Name*" />
        </PageSection>
        <SettingsSeperator />
        <PageSection>
          {isChanging ? (
            <TextBody color="gray4" size={1}>
              {FIXED_PRICE}
            </TextBody>
          ) : (
            <FloatingMessage />
          )}
          <View style={styles.fields}>
            <FeeInput
              disabled={isChanging}
              maxLength={LONGEST_AMOUNT}
              onChangeText={(typed) => set('priceText', typedPrice(typed, values.priceText))}
              placeholder="0"
              title="Price per session"
              value={values.priceText}
            />
            <WheelField {...field('sessions')} disabled={isChanging} max={20} title="Quantity (Number of sessions)" />
            <FigureRow isSum label="Total Price" value={totalPriceText(request.price, request.sessions)} />
          </View>
        </PageSection>
        <SettingsSeperator />
        <PageSection>
          <View style={styles.fields}>
            <FeeInput
              onPress={() => setChoosingType(true)}
              title="Training Type*"
              type="static"
              value={getCourseType(values.type).label}
            />
            <WheelField {...field('athletes')} max={5} title="For how many athletes*" />
            <WheelField {...field('sessionLength')} max={180} step={5} title="Session Length(min)*" unit="min" />
          </View>
        </PageSection>
        <SettingsSeperator />
        <PageSection>
          <CustomInput
            {...text('description')}
            dynamicHeader
            maxLength={3000}
            measured
            multiline
            placeholder="Package Description*"
            returnKeyType="done"
            submitBehavior="blurAndSubmit"
          />
        </PageSection>
      </StickyKeyboardScrollView>
      {edit || keyboardHeight > 0 ? null : (
        <BottomBar>
          <PrimaryButton disabled={disabled} onPress={submit} size="large" text="Next & Preview" />
        </BottomBar>
      )}
      <PickerModal accessibilityLabel="Training Type" setModalVisible={setChoosingType} visible={isChoosingType}>
        {courseTypes.map(({ label, value }) => (
          <PickerModalItem key={value} label={label} onPress={() => set('type', value)} />
        ))}
      </PickerModal>
    </>
  );
}

const styles = StyleSheet.create({
  // Lets the last field be scrolled well above the keyboard.
  page: { paddingBottom: 250 },
  fields: { gap: 24 },
});
