/** Where a picked photo is uploaded to. */
export enum EImageHandler {
  Normal = 'Normal',
  Post = 'Post',
  Groups = 'Groups',
  Member = 'Member',
}
