/// The ids of the texts that code shows. A text is found by the member's name alone, so a new one needs a line here and one in `Message/MessageGeneratedData`.
public static class MessageId
{
    /// <summary>
    /// MessageDataManager turns a member into its name and looks that up, so the enum it belongs to
    /// is no part of the key: the same name in two of these enums would give the same text.
    /// </summary>
    public enum CommonData
    {
        /// <summary>
        /// Names must match the table letter for letter, odd spellings too: CofirmTitle and
        /// ConfirmTitle are two ids. Renaming one only here makes GetMessage log an error once and
        /// return an empty text.
        /// </summary>
        CoinShortage, CofirmTitle, ConfirmTitle, ShopNotEnoughFormat, AmountCrossFormat, ClearCacheConfirmTitle, ClearCacheConfirmMsg, ReturnTitleConfirmMsg,
        AppQuitConfirmMsg, DifficultySetDialogMsg, AccountSetting_RegisterSuccess, AccountSetting_RegisterFailed, AccountSetting_RegisterAborted,
        AccountSetting_ReleaseWarnningTitle, AccountSetting_ReleaseWarnningJov, AccountSetting_ReleaseWarnningSiwa, AccountSetting_ReleaseSuccess,
        AccountSetting_Button_Login, AccountSetting_Button_Registered, AccountSetting_Line, AccountSetting_Facebook, AccountSetting_Twitter,
        AccountSetting_AppleID, AccountLogin_SuccessDataRepair, AccountLogin_Failed, AccountLogin_Aborted, LinkVRDeviceToAccount_LinkCodeWarnningMsg,
        LinkVRDeviceToAccount_LinkCodeSuccessTitle, LinkVRDeviceToAccount_LinkCodeSuccessMsg, LinkVRDeviceToAccount_VrAppInstallUrlEmptyMsg,
        TermsOfServiceUITitle, TermsOfServiceUICaption, ContactSendCompleteDialogMessage, FavoriteRankingOutOfRankText, InputError,
        UserNameErrorMessageNonInput, UserNameErrorMessageWordCountOver, ProfileEditConfirmMessageChangeDiscarding, ProfileEditErrorMessageNoneInput,
        ProfileEditErrorTitleUserName, ProfileEditErrorMessageUserName, ProfileEditErrorTitleNickName, ProfileEditErrorMessageNickName,
        /// <summary>
        /// The digits are part of the name, so ProfileRecordFormat01 needs its leading zero
        /// wherever the id is written as a string.
        /// </summary>
        ProfileEditErrorTitleBirthday, ProfileRecordFormat01, ProfileRecordFormat02, ProfileRecordFormat03, ProfileRecordFormat04, ProfileRecordFormat05,
        ProfileRecordFormat06, ProfileRecordFormat07, ProfileRecordFormat08, ProfileRecordFormat09, ProfileRecordFormat10, ProfileRecordItem01,
        ProfileRecordItem02, ProfileRecordItem03, ProfileRecordItem04, ProfileRecordItem05, ProfileRecordItem06, ProfileRecordItem07, ProfileRecordItem08,
        ProfileRecordItem09, ProfileRecordItem10, ProfileEditConfirmMessageTakePhoto, ProfileEditConfirmMessageMoveMyRoom, ARCameraOpenSettingsErrorMessage,
        ARCameraUnsupportedErrorMessage, ARCameraUninstalledErrorMessage, ClearCacheThenReturnToTitleConfirmMessage, ClearCacheCompleteDialogMessage,
        PreDownloadResultDownloadDialogMessage, PreDownloadResultNotDownloadDialogMessage, ReturnToTitleDialogMessage, AppUpdateConfirmMsg,
        RankingIsCalculating, RankingIsEmpty, ProfileEditFirstChangePictureMainMessage, ProfileEditFirstChangePictureSubMessage,
        ProfileEditChangePictureMessageFormat, ARCameraUseDialogMessage, PermissionCameraErrorMessage, RewardPrivateTalk, PrivateTalkNow,
        AchieveMission_AmountTextFormat_Ranking_Clear_Simple, ARCalibrate, ARSetPosition, ARSharePermissionStorageMessage,
        /// <summary>
        /// A text with placeholders needs the GetMessage overload that takes arguments;
        /// string.Format throws when the text asks for more arguments than the caller passes.
        /// </summary>
        ARSharePermissionStorageErrorMessage, ARShareSavedMessage, PermissionStorageErrorMessage, PreDownloadBeginDialogMessage, PreDownloadSizeMessageFormat,
        PreDownloadDiscription, FirstPreDownloadBeginDialogMessage, FirstPreDownloadBeginDialogSubMessage,
    }

    /// <summary>
    /// MapData.MapTest, for example, is looked up as "MapTest", without "MapData" in front.
    /// </summary>
    public enum MapData
    {
        MapTest, QuestCheckSetDestination,
    }

    /// <summary>
    /// The lookup uses no numeric values, so a new member may stand anywhere in the list as far as
    /// the texts are concerned.
    /// </summary>
    public enum LiveData
    {
        AmidaDescription, LiveSatusMain_01, LiveSatusSub_01, ChatMessageSampleName, ChatMessageSampleComment, UserReported, CallSubInfomationTalking,
        LiveOptionCallOff, LiveOptionCallOn,
    }

    /// <summary>
    /// GetMessage also takes a plain string, so "Difficulty_Hard_Name" reaches the same text as the
    /// member; a search for uses of the member doesn't find such calls.
    /// </summary>
    public enum EnumData
    {
        AreaEnvironmentType_None_Name, DifficultySetDialog_Difficulty_Name_Color, Difficulty_Easy_Name, Difficulty_Normal_Name, Difficulty_Hard_Name,
        Difficulty_Expert_Name, NewsTypeWarningColor,
    }
}
