import { StyleSheet, View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { DownArrow, RightArrow } from '@/ui/icons/named-icons';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { Field } from './Field';
import { isInline, PickerField, type PickerFieldProps, shownText } from './PickerField';

export interface PaymentPickerProps extends Omit<PickerFieldProps, 'errorMessageColor'> {
  title?: string;
  /** Titles the sheet; an inline field shows it at the left. */
  header?: string;
  /** A colour, not a key. */
  headerColor?: string;
  /** A caption under the value. */
  detail?: string;
  iconType?: 'right';
  disableIcon?: boolean;
  valueColor?: ColorKey;
}

/** A row of the payment settings: what it is at the left, its value at the right end. */
export function PaymentPicker(props: PaymentPickerProps) {
  const { title, header, type, iconType, disableIcon = false, value, valueColor, onPress } = props;
  const { headerColor = ColorSet.gray4, detail, errorMessage } = props;
  const arrow = iconType === 'right' ? <RightArrow /> : <DownArrow />;
  const line = (
    <>
      <View style={[styles.line, { paddingBottom: detail ? 2 : 7 }]}>
        {isInline(type) ? <TextBody style={[styles.header, { color: headerColor }]}>{header}</TextBody> : null}
        <View style={styles.end}>
          <TextBody color={valueColor} numberOfLines={1} style={styles.value}>
            {shownText(props)}
          </TextBody>
          {disableIcon ? null : arrow}
        </View>
      </View>
      {detail ? <TextCaption style={{ marginBottom: 7 }}>{detail}</TextCaption> : null}
    </>
  );
  // A row that leads nowhere is no button.
  if (type === 'inline-static' && !onPress)
    return (
      <Field errorMessage={errorMessage} inUse={Boolean(value)} label={title || undefined}>
        {line}
      </Field>
    );
  return (
    <PickerField
      {...props}
      drawLine={() => line}
      label={title || undefined}
      name={title || header || 'select'}
      sheetTitle={header || 'select'}
    />
  );
}

const styles = StyleSheet.create({
  // A value that has no room beside its header goes below it.
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  header: { minWidth: '40%', marginRight: 8 },
  end: {
    flexGrow: 1,
    flexShrink: 1,
    maxWidth: '100%',
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: 8,
  },
  value: { flexShrink: 1 },
});
