/*
 * Fills its parent with a picture, two texts and a button, for use when a request has failed. The
 * layer does no retrying itself: what the first button does is up to `onRefreshData`, which the
 * permissions page uses either to reload or to leave for the settings. A second button appears on
 * demand.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { FamilyButtonProps } from '@/ui/buttons/ButtonFrame';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import type { PictureProps } from '@/ui/pictures/Scene';
import { TextHead } from '@/ui/text/texts';
import { useAlertText } from '@/ui/text/use-alert-text';
import { RefrashContainer, WarningText } from './refresh-parts';

interface RefreshLayerProps {
  /** One of the app's drawn pictures. */
  imageSource: ComponentType<PictureProps>;
  /**
   * Its width and height also set the size of the drawing, not just of the frame around it.
   */
  imageStyle?: ViewStyle & Pick<PictureProps, 'width' | 'height'>;
  subTitleText: string;
  warningText: string;
  buttonText: string;
  buttonSize?: FamilyButtonProps['size'];
  onRefreshData: () => void;
  /** Shows the first button as busy. */
  pendding?: boolean;
  /** Adds "Go Back" under the first button. */
  isBackBtn?: boolean;
  /**
   * Has no effect unless `isBackBtn` is set, since the button is not drawn otherwise.
   */
  backBtnOnPress?: () => void;
}

const PICTURE = { width: 239, height: 190 };

/** Covers the page after a failed request. */
export function RefreshLayer(props: RefreshLayerProps) {
  const { imageSource: Picture, imageStyle, subTitleText, warningText } = props;
  const { buttonText, buttonSize, onRefreshData, pendding, isBackBtn, backBtnOnPress } = props;
  useAlertText(`${subTitleText}\n${warningText}`);
  // `imageStyle` is spread last, so it may override one side alone: { width: 100 } gives a picture
  // of 100 by 190.
  const frame = { ...PICTURE, ...imageStyle };
  return (
    <RefrashContainer role="alert">
      <View style={frame}>
        <Picture height={frame.height} width={frame.width} />
      </View>
      <TextHead size={3} textAlign="center">
        {subTitleText}
      </TextHead>
      <WarningText text={warningText} />
      <View style={styles.buttons}>
        <PrimaryButton onPress={onRefreshData} pending={pendding} size={buttonSize} text={buttonText} />
        {isBackBtn ? <OutlineButton onPress={backBtnOnPress} size={buttonSize} text="Go Back" /> : null}
      </View>
    </RefrashContainer>
  );
}

const styles = StyleSheet.create({ buttons: { width: '60%', gap: 12, marginTop: 16 } });
