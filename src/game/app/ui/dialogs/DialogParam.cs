/*
 * Carries texts, callbacks, button sounds and the shade's alpha from the code that opens a dialog
 * to the dialog itself. Each class has static factories that choose the dialog type and fill the
 * properties; the setters declared here aren't public, so callers can't change those values
 * afterwards. Whatever a factory doesn't take keeps its default: an empty text, a null callback or
 * no sound. Subclasses add what their kind of dialog needs, such as a picture, pages or a path.
 */
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What a dialog shows and what its buttons do.</summary>
public class DialogParam : UIStacker.DefaultParam, IHasBuildInAtlasFlag
{
    /// <summary>
    /// Decides which callbacks the factories fill: Ok and Time params carry OnOKAction, YesNo
    /// params carry OnYesAction and OnNoAction. OpinionDialogParam fills all three.
    /// </summary>
    public enum Type
    {
        YesNo = 0,
        Ok = 1,
        Time = 2,
    }

    /// <summary>Alpha of the shade behind the dialog.</summary>
    public const float DefaultBgAlpha = 0.4f;

    /// <summary>`Time` has no button: who opened it closes it.</summary>
    public Type DialogType { get; protected set; }

    /// <summary>Empty: the usual one.</summary>
    public string Title { get; protected set; } = "";
    public string Message { get; protected set; } = "";
    public string SubMessage { get; protected set; } = "";
    public string SubMessage2 { get; protected set; } = "";
    public string SubMessage3 { get; protected set; } = "";

    /// <summary>Shrinks the message to fit its box.</summary>
    public bool MessageBestFit { get; protected set; }
    /// <summary>
    /// Null if the caller passed none or the factory doesn't take it, so check each callback before
    /// the call.
    /// </summary>
    public Action? OnOKAction { get; protected set; }
    public Action? OnYesAction { get; protected set; }
    public Action? OnNoAction { get; protected set; }

    /// <summary>
    /// True for each kind of dialog here but WebViewDialogParam, which overrides it.
    /// </summary>
    public virtual bool BuildInOnly => true;
    public float BgAlpha { get; protected set; } = DefaultBgAlpha;
    public ButtonSound.SoundType OKButtonSoundType { get; protected set; } = ButtonSound.SoundType.None;
    public ButtonSound.SoundType YesButtonSoundType { get; protected set; } = ButtonSound.SoundType.None;
    public ButtonSound.SoundType NoButtonSoundType { get; protected set; } = ButtonSound.SoundType.None;

    /// <summary>
    /// Leaves the yes and no callbacks null and SubMessage3 empty. The optional arguments mix
    /// strings, a float, a sound and a bool, so name them when you skip some.
    /// </summary>
    public static DialogParam CreateOkParam(
        string title,
        string message,
        Action? onOKAction,
        bool canHideAnimation,
        string subMessage = "",
        float bgAlpha = DefaultBgAlpha,
        ButtonSound.SoundType okButtonSoundType = ButtonSound.SoundType.None,
        string subMessage2 = "",
        bool bestFit = false
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Title = title,
            Message = message,
            OnOKAction = onOKAction,
            canHideAnimation = canHideAnimation,
            SubMessage = subMessage,
            BgAlpha = bgAlpha,
            OKButtonSoundType = okButtonSoundType,
            SubMessage2 = subMessage2,
            MessageBestFit = bestFit,
        };

    /// <summary>
    /// The only factory that fills SubMessage3. OnOKAction stays null: code that handles the answer
    /// has to look at the yes and no callbacks.
    /// </summary>
    public static DialogParam CreateYesNoParam(
        string title,
        string message,
        Action? onYesAction,
        Action? onNoAction,
        bool canHideAnimation,
        string subMessage = "",
        float bgAlpha = DefaultBgAlpha,
        ButtonSound.SoundType yesButtonSoundType = ButtonSound.SoundType.None,
        ButtonSound.SoundType noButtonSoundType = ButtonSound.SoundType.None,
        string subMessage2 = "",
        string subMessage3 = "",
        bool bestFit = false
    ) =>
        new()
        {
            DialogType = Type.YesNo,
            Title = title,
            Message = message,
            OnYesAction = onYesAction,
            OnNoAction = onNoAction,
            canHideAnimation = canHideAnimation,
            SubMessage = subMessage,
            BgAlpha = bgAlpha,
            YesButtonSoundType = yesButtonSoundType,
            NoButtonSoundType = noButtonSoundType,
            SubMessage2 = subMessage2,
            SubMessage3 = subMessage3,
            MessageBestFit = bestFit,
        };

    public static DialogParam CreateTimeParam(
        string title,
        string message,
        Action? onOKAction,
        bool canHideAnimation,
        string subMessage = "",
        float bgAlpha = DefaultBgAlpha
    )
    {
        // Builds an Ok param and then switches its type, so that both kinds share their defaults.
        // The callback is carried along, while the sound, SubMessage2 and MessageBestFit keep
        // their defaults.
        var param = CreateOkParam(title, message, onOKAction, canHideAnimation, subMessage, bgAlpha);
        param.DialogType = Type.Time;
        return param;
    }
}

/// <summary>An error: a performer is sorry.</summary>
public class ErrorDialogParam : DialogParam
{
    /// <summary>
    /// Normal is 0 and so the value of a param whose header isn't set; both factories below choose
    /// Pelloma.
    /// </summary>
    public enum HeaderViewType
    {
        Normal = 0,
        Pelloma = 1,
    }

    public HeaderViewType HeaderType { get; private set; }

    /// <summary>-1: any of them.</summary>
    public int PellomaId { get; private set; }

    /// <summary>
    /// Message shrinking and canHideAnimation are fixed to true here, not left to the caller. The
    /// shade and the sounds keep their defaults.
    /// </summary>
    public static ErrorDialogParam CreateErrorOkParam(
        string title,
        string message,
        string subMessage,
        Action? onOKAction,
        int pellomaId = -1
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Title = title,
            Message = message,
            SubMessage = subMessage,
            OnOKAction = onOKAction,
            canHideAnimation = true,
            MessageBestFit = true,
            HeaderType = HeaderViewType.Pelloma,
            PellomaId = pellomaId,
        };

    /// <summary>
    /// Takes no performer, so PellomaId is always -1 and any of them may appear.
    /// </summary>
    public static ErrorDialogParam CreateErrorYesNoParam(
        string title,
        string message,
        string subMessage,
        Action? onYesAction,
        Action? onNoAction
    ) =>
        new()
        {
            DialogType = Type.YesNo,
            Title = title,
            Message = message,
            SubMessage = subMessage,
            OnYesAction = onYesAction,
            OnNoAction = onNoAction,
            canHideAnimation = true,
            MessageBestFit = true,
            HeaderType = HeaderViewType.Pelloma,
            PellomaId = -1,
        };
}

/// <summary>The robot speaks.</summary>
public class RoidDialogParam : DialogParam
{
    /// <summary>
    /// A plain DialogParam can't be cast to this class, so its values are copied one by one into a
    /// new object and the given one stays as it was. A property added to DialogParam comes along
    /// only if it is listed here too.
    /// </summary>
    public static RoidDialogParam CreateParam(DialogParam param) =>
        new()
        {
            DialogType = param.DialogType,
            Title = param.Title,
            Message = param.Message,
            SubMessage = param.SubMessage,
            OnYesAction = param.OnYesAction,
            OnNoAction = param.OnNoAction,
            canHideAnimation = param.canHideAnimation,
            MessageBestFit = param.MessageBestFit,
            BgAlpha = param.BgAlpha,
            YesButtonSoundType = param.YesButtonSoundType,
            NoButtonSoundType = param.NoButtonSoundType,
        };
}

/// <summary>A picture with a message.</summary>
public class ImageDialogParam : DialogParam
{
    /// <summary>Null keeps the template's own picture.</summary>
    public Sprite? Sprite { get; protected set; }
    /// <summary>
    /// 0 unless set, which is why the factory demands a value.
    /// </summary>
    public float Scale { get; protected set; }
    public bool SetNativeSize { get; protected set; }

    /// <summary>
    /// Takes no title: Title stays empty, which stands for the usual one.
    /// </summary>
    public static ImageDialogParam CreateImageParam(
        Sprite? sprite,
        string message,
        float scale,
        Action? onOKAction,
        bool canHideAnimation,
        bool setNativeSize,
        string subMessage
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Sprite = sprite,
            Scale = scale,
            Message = message,
            OnOKAction = onOKAction,
            SetNativeSize = setNativeSize,
            canHideAnimation = canHideAnimation,
            SubMessage = subMessage,
        };
}

/// <summary>Pictures with texts, page by page.</summary>
public class ScrollDialogParam : DialogParam
{
    /// <summary>
    /// Holds the caller's own array, not a copy: a later change to its elements shows up here as
    /// well.
    /// </summary>
    public UIScrollDialog.ImageInfo[] ImgInfos { get; protected set; } = [];
    public Action<int>? OnChangePage { get; private set; }
    /// <summary>
    /// Taken as given, without a check against the length of ImgInfos.
    /// </summary>
    public int StartIndex { get; private set; }

    /// <summary>Shows the OK button on the last page only.</summary>
    public bool RequireReadAllPage { get; private set; } = true;

    /// <summary>
    /// The closing action is stored as OnOKAction, since the type is Ok. Message stays empty, as
    /// the texts come with the pages. Unless the caller passes false for requireReadAllPage, the
    /// reader has to reach the last page to find the OK button.
    /// </summary>
    public static ScrollDialogParam CreateParam(
        string title,
        UIScrollDialog.ImageInfo[] imgInfos,
        Action? onActionClose,
        bool canHideAnimation,
        Action<int>? onChangePage = null,
        int startIndex = 0,
        bool requireReadAllPage = true,
        ButtonSound.SoundType okButtonSoundType = ButtonSound.SoundType.None
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Title = title,
            ImgInfos = imgInfos,
            OnOKAction = onActionClose,
            canHideAnimation = canHideAnimation,
            OnChangePage = onChangePage,
            StartIndex = startIndex,
            RequireReadAllPage = requireReadAllPage,
            OKButtonSoundType = okButtonSoundType,
        };
}

/// <summary>What a viewer thinks of a live.</summary>
public class OpinionDialogParam : DialogParam
{
    /// <summary>
    /// Only ids are passed on; the factory leaves Message empty.
    /// </summary>
    public int LiveId { get; private set; }
    public int PellomaId { get; private set; }

    /// <summary>
    /// One callback goes into all three slots, so it is there whichever button is pressed. It gets
    /// no argument and can't tell yes from no.
    /// </summary>
    public static OpinionDialogParam CreateOpinionParam(
        int liveId,
        int pellomaId,
        Action? onOKAction,
        bool canHideAnimation
    ) =>
        new()
        {
            DialogType = Type.YesNo,
            Title = "ご感想",
            LiveId = liveId,
            PellomaId = pellomaId,
            OnOKAction = onOKAction,
            OnYesAction = onOKAction,
            OnNoAction = onOKAction,
            canHideAnimation = canHideAnimation,
        };
}

/// <summary>A page of the web in a dialog.</summary>
public class WebViewDialogParam : DialogParam
{
    public string Path { get; private set; } = "";
    public override bool BuildInOnly => false;

    /// <summary>
    /// Message stays empty, as the page at the path is the content. The closing action goes into
    /// OnOKAction, as for other Ok dialogs.
    /// </summary>
    public static WebViewDialogParam CreateParam(
        string title,
        string path,
        Action? onActionClose,
        bool canHideAnimation
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Title = title,
            Path = path,
            OnOKAction = onActionClose,
            canHideAnimation = canHideAnimation,
        };
}
