/** A styleable part of the theme. Its CSS text overrides the fixed style of the component that reads it. */
export interface Slot {
  /**
   * Text such as "font-size: 9px", which `css` parses into a style object. No slot of the default
   * theme sets it, so `css` returns undefined there and the component's fixed style stands.
   */
  css?: string;
}

/** @unused */
export const BASE_FONT_SIZE = 16;

/**
 * These values are copied into `theme.colors` and into single slots below, such as
 * `message.actions.button`, once, when the module loads. Overriding `colors.primary` with "red"
 * therefore leaves `primaryBackgroundColor` of that button at "#006cff"; it needs an override of
 * its own.
 */
const Colors = {
  primary: '#006cff',
  secondary: '#111',
  danger: '#EDD8DD',
  light: '#EBEBEB',
  textLight: 'white',
  textDark: 'rgba(0,0,0,1)',
  textGrey: 'rgba(0,0,0,0.5)',
  transparent: 'transparent',
};

/** Empty slots of these names. */
const slots = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, {}])) as Record<Name, Slot>;

/** A slot that also holds values which views read directly. */
const slotWith = <Values extends object>(values: Values): Values & Slot => values;

/**
 * This object also decides which overrides are accepted: `withOverrides` looks up each top-level
 * key of a style here, and throws if it finds nothing under the component's path or the root.
 * Removing or renaming a slot thus breaks the styles that name it. An empty slot must stay a
 * record, because a string is wrapped as `{ css }` only where a record stands here; for a plain
 * value such as `message.gallery.width` the string or number replaces it as it is. Overrides must
 * not write into this object, as it is the default value of the theme context.
 */
export const defaultTheme = {
  colors: { ...Colors },
  avatar: slots('container', 'image', 'text', 'fallback'),
  channelPreview: {
    ...slots('container', 'details', 'detailsTop', 'title', 'date'),
    message: slotWith({
      color: '#767676',
      unreadColor: '#000',
      fontWeight: 'normal' as 'normal' | 'bold',
      unreadFontWeight: 'bold' as 'normal' | 'bold',
    }),
  },
  closeButton: slots('container'),
  ...slots('spinner'),
  thread: { newThread: slots('text') },
  iconBadge: slots('container', 'icon', 'iconInner', 'unreadCount'),
  message: {
    ...slots('container'),
    content: {
      ...slots('container', 'containerInner', 'metaContainer', 'metaText', 'deletedContainer', 'deletedText'),
      errorContainer: slotWith({ backgroundColor: Colors.danger }),
    },
    text: slotWith({
      borderRadiusL: 16,
      borderRadiusS: 2,
      leftBorderWidth: 0.5,
      leftBorderColor: 'rgba(0,0,0,0.08)',
      rightBorderWidth: 0,
      rightBorderColor: 'transparent',
    }),
    status: {
      ...slots('spacer', 'deliveredContainer', 'deliveredCircle', 'checkMark'),
      ...slots('sendingContainer', 'sendingImage', 'readByContainer', 'readByCount'),
    },
    avatarWrapper: slots('container', 'spacer'),
    replies: slots('container', 'messageRepliesText', 'image'),
    file: slots('container', 'details', 'title', 'size'),
    actions: {
      ...slots('container'),
      button: slotWith({
        primaryBackgroundColor: Colors.primary,
        defaultBackgroundColor: 'white',
        primaryBorderColor: Colors.light,
        defaultBorderColor: 'transparent',
      }),
      buttonText: slotWith({ primaryColor: 'white', defaultColor: 'black' }),
    },
    card: slots('container', 'cover', 'footer'),
    gallery: {
      width: 240,
      size: 120,
      halfSize: 80,
      doubleSize: 240,
      ...slots('single', 'imageContainer', 'galleryContainer'),
      header: slots('container', 'button'),
    },
    reactionList: slots('container', 'reactionCount'),
    reactionPicker: slots('container', 'containerView', 'column', 'emoji', 'reactionCount', 'text'),
    actionSheet: {
      ...slots('titleContainer', 'titleText', 'buttonContainer', 'buttonText'),
      ...slots('cancelButtonContainer', 'cancelButtonText'),
    },
  },
  messageInput: {
    container: slotWith({ conditionalPadding: 20 }),
    ...slots('inputBox', 'inputBoxContainer', 'attachButton', 'attachButtonIcon', 'sendButton', 'sendButtonIcon'),
    imageUploadPreview: slots('container', 'itemContainer', 'dismiss', 'dismissImage', 'upload'),
    uploadProgressIndicator: slots('overlay', 'container'),
    suggestions: {
      container: slotWith({ maxHeight: 250, itemHeight: 50 }),
      ...slots('wrapper', 'title', 'separator', 'item'),
      mention: slots('container', 'name'),
      command: slots('container', 'top', 'title'),
    },
    actionSheet: slots('titleContainer', 'titleText', 'buttonContainer', 'buttonText'),
  },
  messageList: {
    ...slots('listContainer', 'messageNotification', 'messageNotificationText'),
    ...slots('errorNotification', 'errorNotificationText', 'typingIndicatorContainer'),
    dateSeparator: slots('container', 'line', 'date', 'dateText'),
    messageSystem: slots('container', 'line', 'text', 'textContainer', 'dateText'),
    eventIndicator: slots('date', 'memberUpdateContainer', 'memberUpdateTextContainer', 'memberUpdateText'),
  },
  typingIndicator: { text: slotWith({ fontSize: 14, color: Colors.textGrey }) },
};

/**
 * Taken from the object, so a new slot joins the type without a second edit. The casts on the two
 * font weights matter here: without them both would widen to `string`, and the type would no
 * longer limit them to "normal" and "bold".
 */
export type ChatTheme = typeof defaultTheme;
