/*
 * Lets the user edit his texts and choose a new picture, and keeps what is needed to tell whether
 * anything changed. OnOpen stores the shown texts as initial values; IsChangeProfile compares the
 * inputs with them, both on saving and on closing. A picture is asked for by an event and arrives
 * through OnUserIconCaptureEvent, which keeps its own copy in m_IconTexture until it is replaced
 * or the dialog is destroyed. Leaving only sends Event.Close, so the receiver has to take the
 * dialog away.
 */
using System.Collections;
using System.Globalization;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The user changes his name, short name, birthday and picture.</summary>
public partial class UIProfileEditDialog : AppStackableUI<UIProfileEditDialog.Param>
{
    public const string AssetPath = "UI/UIProfileEditDialog";
    const int UserNameWordCountMin = 2;
    const int UserNameWordCountMax = 8;
    const int NickNameWordCountMax = 4;

    public enum Event
    {
        Picture = 0,
        Custom = 1,
        UserIconChanged = 2,
        CheckUserIconChange = 3,
        SuccessUploadIcon = 4,
        Close = 5,
    }

    public enum ReceiveEvent
    {
        UserIconCapture = 0,
    }

    /// <summary>
    /// The values are indexes into m_InputInfos, so their order must match that array.
    /// </summary>
    public enum InputType
    {
        UserName = 0,
        Nickname = 1,
    }

    /// <summary>
    /// The values are indexes into m_BirthdayInputs, month first.
    /// </summary>
    public enum BirthdayPeriod
    {
        Month = 0,
        Day = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public required User UserData;

        /// <summary>What the next picture of the user's own costs; nothing the first time.</summary>
        public CommonItem? ChangeProfileImageCostItem;
    }

    /// <summary>Asks the player whether he pays for his picture.</summary>
    public class CheckUserIconChangeParam
    {
        public int RequiredGoldAmount;
        /// <summary>
        /// Saving goes on only when the receiver calls OnDecide.
        /// </summary>
        public Action? OnDecide,
            OnClose;
    }

    /// <summary>A new square picture. The sender may free it right after.</summary>
    public class UserIconCaptureParam
    {
        public required Texture Texture;

        /// <summary>The picture came from the device.</summary>
        public bool IsUploadPicture;
    }

    RichInputFieldUtil.InputInfo[] m_InputInfos = [];
    TextInput[] m_BirthdayInputs = [];
    Graphic[] m_BirthdayGrounds = [];
    SceneObject m_BirthdaySetOnceNote;
    SceneObject m_BirthdaySetDoneNote;
    SceneObject m_FirstTimeMark;
    UIUserIcon m_CurrentIcon;
    Picture m_NewIcon;

    /// <summary>
    /// Null until a picture is chosen, which is how saving and closing know whether there is a new
    /// one.
    /// </summary>
    [NonSerialized]
    Texture? m_IconTexture;
    /// <summary>
    /// Must hold exactly the texts put into the inputs, or IsChangeProfile would be true before the
    /// user types.
    /// </summary>
    string m_InitialName = "",
        m_InitialNickname = "",
        m_InitialMonth = "",
        m_InitialDay = "";
    /// <summary>
    /// Follows the latest capture; it decides whether the price is asked for on saving and is sent
    /// along with the picture.
    /// </summary>
    bool m_IsUploadPicture;

    TextInput NameInput => m_InputInfos[(int)InputType.UserName].InputField;
    TextInput NicknameInput => m_InputInfos[(int)InputType.Nickname].InputField;
    TextInput MonthInput => m_BirthdayInputs[(int)BirthdayPeriod.Month];
    TextInput DayInput => m_BirthdayInputs[(int)BirthdayPeriod.Day];
    /// <summary>
    /// No item counts as 0, which marks the picture as the free first one.
    /// </summary>
    int Cost => m_Param.ChangeProfileImageCostItem?.Amount ?? 0;

    /// <summary>
    /// Compares the texts as they are now, so typing something and then restoring it counts as
    /// unchanged.
    /// </summary>
    bool IsChangeProfile =>
        NameInput.Value != m_InitialName
        || NicknameInput.Value != m_InitialNickname
        || MonthInput.Value != m_InitialMonth
        || DayInput.Value != m_InitialDay;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_FirstTimeMark.ActiveSelf = Cost == 0;
        m_NewIcon.Object.ActiveSelf = false;
        m_InitialName = m_Param.UserData.Name ?? "";
        m_InitialNickname = m_Param.UserData.Nickname ?? "";
        SetupInput(InputType.UserName, m_InitialName);
        SetupInput(InputType.Nickname, m_InitialNickname);
        SetupBirthday(m_Param.UserData.Birthday ?? new Birthday());
        yield break;
    }

    protected override void OnDestroyed() => m_IconTexture?.Free();

    void SetupInput(InputType type, string text)
    {
        var entry = m_InputInfos[(int)type];
        RichInputFieldUtil.SetValidateAttention(entry, "");
        entry.InputField.Value = text;
        // Captures the type, so OnInputEnd knows which rule and which entry the typed text belongs
        // to.
        entry.InputField.Finished += typed => OnInputEnd(typed, type);
    }

    /// <summary>Shows the birthday, which can't be changed once it is set.</summary>
    void SetupBirthday(Birthday birthday)
    {
        m_InitialMonth = Shown(birthday.BirthMonth);
        m_InitialDay = Shown(birthday.BirthDay);
        MonthInput.Value = m_InitialMonth;
        DayInput.Value = m_InitialDay;
        // Half a birthday isn't set: month 5 with day 0 shows "5" and an empty day, and both
        // inputs stay open.
        var isSet = birthday.BirthMonth != 0 && birthday.BirthDay != 0;
        foreach (var input in m_BirthdayInputs)
            input.Interactable = !isSet;
        foreach (var ground in m_BirthdayGrounds)
            ground.Enabled = !isSet;
        m_BirthdaySetOnceNote.ActiveSelf = !isSet;
        m_BirthdaySetDoneNote.ActiveSelf = isSet;
    }

    /// <summary>
    /// A 0 is a part not yet set and shows as empty text.
    /// </summary>
    static string Shown(int number) => number == 0 ? "" : number.ToString(CultureInfo.InvariantCulture);

    void OnInputEnd(string text, InputType type) =>
        RichInputFieldUtil.RequestValidateText(
            text,
            type switch
            {
                InputType.UserName => TextValidationType.UserName,
                InputType.Nickname => TextValidationType.UserNickname,
                _ => TextValidationType.CommonText,
            },
            m_InputInfos[(int)type]
        );

    /// <summary>
    /// Above 0 the player is asked whether to go on at that price; at 0 he only gets a notice. Both
    /// dialogs are given TakePicture as their action.
    /// </summary>
    public void OnClickPicture()
    {
        var texts = MessageDataManager.I;
        void TakePicture() => m_Param.Dispatcher.Dispatch(Event.Picture);
        if (Cost > 0)
            UIManager.I.OpenYesNoDialog(
                "確認",
                texts.GetMessage(MessageId.CommonData.ProfileEditChangePictureMessageFormat, Cost),
                TakePicture
            );
        else
            UIManager.I.OpenOkDialog(
                "確認",
                texts.GetMessage(MessageId.CommonData.ProfileEditFirstChangePictureMainMessage),
                TakePicture,
                subMessage: texts.GetMessage(MessageId.CommonData.ProfileEditFirstChangePictureSubMessage)
            );
    }

    public void OnClickCustom() => m_Param.Dispatcher.Dispatch(Event.Custom);

    [EventHandler(ReceiveEvent.UserIconCapture)]
    void OnUserIconCaptureEvent(UserIconCaptureParam capture)
    {
        m_IsUploadPicture = capture.IsUploadPicture;
        // The old copy belongs to this dialog, so it is freed before the field is overwritten and
        // the reference is gone.
        m_IconTexture?.Free();
        m_IconTexture = CopyOf(capture.Texture);
        m_CurrentIcon.Object.ActiveSelf = false;
        m_NewIcon.Texture = m_IconTexture;
        m_NewIcon.Object.ActiveSelf = true;
    }

    static Texture CopyOf(Texture texture)
    {
        var copy = Texture.Create(texture.Width, texture.Height);
        // Four bytes for each pixel: a 256 x 256 picture needs 262,144.
        var pixels = new byte[texture.Width * texture.Height * 4];
        texture.ReadPixels(pixels);
        copy.WritePixels(pixels);
        return copy;
    }

    public void OnClickClose()
    {
        // Asks only when a changed text or a new picture would be lost.
        if (!IsChangeProfile && m_IconTexture is null)
            Close();
        else
            UIManager.I.OpenYesNoDialog("", MessageId.CommonData.ProfileEditConfirmMessageChangeDiscarding, Close);
    }

    protected override void OnBackKey() => OnClickClose();

    void Close() => m_Param.Dispatcher.Dispatch(Event.Close);
}
