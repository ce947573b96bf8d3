export const picture = 'mainProfile_image';
export const pictureChoice = 'imageSelect_modal_main_div';
export const nickname = 'myProfile_nickName';
export const nicknameSheet = 'nickNameModal_main_div';
export const nicknameField = 'myProfile_nickNameInput';
