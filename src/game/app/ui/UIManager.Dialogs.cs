using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// The common dialogs. A button's action runs after the dialog has gone; the back key is "no", or OK where there is no "no".
public partial class UIManager
{
    // Ordinary dialogs lie on the game's screens, over a blurred world.

    public void OpenOkDialog(
        string title,
        string message,
        Action? onOKAction = null,
        bool canHideAnimation = true,
        Action? onComplete = null,
        string subMessage = "",
        ButtonSound.SoundType okButtonSoundType = ButtonSound.SoundType.None,
        bool isBlur = true
    ) =>
        Show(isBlur, () =>
            PushDialog<UIDialog>(
                    UIDialog.AssetPath,
                    DialogParam.CreateOkParam(
                        title,
                        message,
                        PopThen(onOKAction, isBlur),
                        canHideAnimation,
                        subMessage,
                        okButtonSoundType: okButtonSoundType
                    )
                )
                .ObserveSuccess(_ => onComplete?.Invoke())
        );

    public void OpenOkDialog<TEnum>(
        string title,
        TEnum messageId,
        Action? onOKAction = null,
        bool canHideAnimation = true,
        Action? onComplete = null,
        string subMessage = "",
        ButtonSound.SoundType okButtonSoundType = ButtonSound.SoundType.None,
        bool isBlur = true
    )
        where TEnum : struct, Enum =>
        OpenOkDialog(
            title,
            MessageDataManager.I.GetMessage(messageId),
            onOKAction,
            canHideAnimation,
            onComplete,
            subMessage,
            okButtonSoundType,
            isBlur
        );

    public void OpenYesNoDialog(
        string title,
        string message,
        Action? onYesAction = null,
        Action? onNoAction = null,
        bool canHideAnimation = true,
        string subMessage = "",
        ButtonSound.SoundType yesButtonSoundType = ButtonSound.SoundType.None,
        ButtonSound.SoundType noButtonSoundType = ButtonSound.SoundType.None,
        bool isBlur = true,
        string subMessage3 = ""
    ) =>
        OpenYesNo(
            param => param,
            title,
            message,
            onYesAction,
            onNoAction,
            canHideAnimation,
            subMessage,
            yesButtonSoundType,
            noButtonSoundType,
            isBlur,
            subMessage3
        );

    public void OpenYesNoDialog<TEnum>(
        string title,
        TEnum messageId,
        Action? onYesAction = null,
        Action? onNoAction = null,
        bool canHideAnimation = true,
        string subMessage = "",
        ButtonSound.SoundType yesButtonSoundType = ButtonSound.SoundType.None,
        ButtonSound.SoundType noButtonSoundType = ButtonSound.SoundType.None,
        bool isBlur = true
    )
        where TEnum : struct, Enum =>
        OpenYesNoDialog(
            title,
            MessageDataManager.I.GetMessage(messageId),
            onYesAction,
            onNoAction,
            canHideAnimation,
            subMessage,
            yesButtonSoundType,
            noButtonSoundType,
            isBlur
        );

    /// Yes can't be taken back.
    public void OpenDeletionDialog(
        MessageId.CommonData title,
        MessageId.CommonData message,
        Action onYesAction
    ) =>
        OpenYesNo(
            param =>
            {
                param.IsDeletion = true;
                return param;
            },
            MessageDataManager.I.GetMessage(title),
            MessageDataManager.I.GetMessage(message),
            onYesAction,
            null,
            canHideAnimation: true,
            "",
            ButtonSound.SoundType.None,
            ButtonSound.SoundType.None,
            isBlur: true,
            ""
        );

    /// The robot asks.
    public void OpenYesNoRoidDialog(
        string title,
        string message,
        Action? onYesAction = null,
        Action? onNoAction = null,
        bool canHideAnimation = true,
        string subMessage = "",
        ButtonSound.SoundType yesButtonSoundType = ButtonSound.SoundType.None,
        ButtonSound.SoundType noButtonSoundType = ButtonSound.SoundType.None,
        bool isBlur = true
    ) =>
        OpenYesNo(
            RoidDialogParam.CreateParam,
            title,
            message,
            onYesAction,
            onNoAction,
            canHideAnimation,
            subMessage,
            yesButtonSoundType,
            noButtonSoundType,
            isBlur,
            ""
        );

    void OpenYesNo(
        Func<DialogParam, DialogParam> speaker,
        string title,
        string message,
        Action? onYesAction,
        Action? onNoAction,
        bool canHideAnimation,
        string subMessage,
        ButtonSound.SoundType yesButtonSoundType,
        ButtonSound.SoundType noButtonSoundType,
        bool isBlur,
        string subMessage3
    )
    {
        var param = speaker(
            DialogParam.CreateYesNoParam(
                title,
                message,
                PopThen(onYesAction, isBlur),
                PopThen(onNoAction, isBlur),
                canHideAnimation,
                subMessage,
                yesButtonSoundType: yesButtonSoundType,
                noButtonSoundType: noButtonSoundType,
                subMessage3: subMessage3
            )
        );
        Show(isBlur, () => PushDialog<UIDialog>(UIDialog.AssetPath, param));
    }

    /// No button: it goes after so many real seconds.
    public void OpenTimeDialog(
        string title,
        string message,
        Action? onEndAction = null,
        bool canHideAnimation = true,
        Action? onComplete = null,
        float interval = 1,
        string subMessage = "",
        bool isBlur = true
    ) =>
        OpenTime(
            param => param,
            title,
            message,
            onEndAction,
            canHideAnimation,
            onComplete,
            interval,
            subMessage,
            isBlur
        );

    public void OpenTimeRoidDialog(
        string title,
        string message,
        Action? onEndAction = null,
        bool canHideAnimation = true,
        Action? onComplete = null,
        float interval = 1,
        string subMessage = "",
        bool isBlur = true
    ) =>
        OpenTime(
            RoidDialogParam.CreateParam,
            title,
            message,
            onEndAction,
            canHideAnimation,
            onComplete,
            interval,
            subMessage,
            isBlur
        );

    void OpenTime(
        Func<DialogParam, DialogParam> speaker,
        string title,
        string message,
        Action? onEndAction,
        bool canHideAnimation,
        Action? onComplete,
        float interval,
        string subMessage,
        bool isBlur
    ) =>
        Show(isBlur, () =>
            PushDialog<UIDialog>(
                    UIDialog.AssetPath,
                    speaker(DialogParam.CreateTimeParam(title, message, null, canHideAnimation, subMessage))
                )
                .ObserveSuccess(dialog =>
                {
                    onComplete?.Invoke();
                    Run(CloseLater(dialog, interval, isBlur, onEndAction));
                })
        );

    // What was opened over it meanwhile stays until it closes by itself. Whoever closed the dialog before its time has left nothing to pop.
    IEnumerator CloseLater(UIDialog dialog, float seconds, bool isBlur, Action? onEndAction)
    {
        yield return WaitFor.RealSeconds(seconds);
        while (dialog.Exists() && UIGameStacker.Peek() != (IStackableUI)dialog)
            yield return null;
        if (dialog.Exists())
            PopThen(onEndAction, isBlur)();
        else
            onEndAction?.Invoke();
    }

    /// With the caller's own template, such as `UIImageDialog.AssetPath`.
    public IFuture<UIImageDialog> OpenImageDialog(
        string assetPath,
        Sprite? sprite,
        string message,
        float scale = 1,
        Action? onOKAction = null,
        bool canHideAnimation = true,
        bool setNativeSize = true,
        string subMessage = "",
        bool isBlur = true
    ) =>
        ShowLater<UIImageDialog>(
            assetPath,
            ImageDialogParam.CreateImageParam(
                sprite,
                message,
                scale,
                PopThen(onOKAction, isBlur),
                canHideAnimation,
                setNativeSize,
                subMessage
            ),
            isBlur
        );

    /// What does the viewer think of the live? Either answer leads on. Nothing is blurred behind it.
    public IFuture<UIOpinionDialog> OpenOpinionDialog(
        int liveId,
        int pellomaId,
        Action? onOKAction = null,
        bool canHideAnimation = true
    ) =>
        PushDialog<UIOpinionDialog>(
            UIOpinionDialog.AssetPath,
            OpinionDialogParam.CreateOpinionParam(
                liveId,
                pellomaId,
                PopThen(onOKAction, isBlur: false),
                canHideAnimation
            )
        );

    /// Page by page, each with a picture and a text.
    public IFuture<UIScrollDialog> OpenScrollDialog(
        string title,
        UIScrollDialog.ImageInfo[] infos,
        Action? onOKAction = null,
        bool canHideAnimation = true,
        Action? onComplete = null,
        ButtonSound.SoundType okButtonSoundType = ButtonSound.SoundType.None,
        Action<int>? onChangePage = null,
        bool isTreasureScroll = false,
        int startIndex = 0,
        bool isBlur = true,
        bool requireReadAllPage = true
    ) =>
        ShowLater<UIScrollDialog>(
                isTreasureScroll ? UIScrollDialog.TreasureMapAssetPath : UIScrollDialog.AssetPath,
                ScrollDialogParam.CreateParam(
                    title,
                    infos,
                    PopThen(onOKAction, isBlur),
                    canHideAnimation,
                    onChangePage,
                    startIndex,
                    requireReadAllPage,
                    okButtonSoundType
                ),
                isBlur
            )
            .ObserveSuccess(_ => onComplete?.Invoke());

    IFuture<T> ShowLater<T>(string path, DialogParam param, bool isBlur)
        where T : class, IStackableUI
    {
        var shown = new Future<IFuture<T>>();
        Show(isBlur, () => shown.Success(PushDialog<T>(path, param)));
        return shown.Expand();
    }

    IFuture<T> PushDialog<T>(string path, DialogParam param)
        where T : class, IStackableUI => UIGameStacker.Push<T>(path, param);

    void Show(bool isBlur, Action show)
    {
        if (isBlur)
            StartBlur(UIGameStacker, show);
        else
            show();
    }

    Action PopThen(Action? action, bool isBlur) =>
        () =>
            UIGameStacker
                .Pop()
                .ObserveComplete(() =>
                {
                    if (isBlur)
                        EndBlur(UIGameStacker);
                    action?.Invoke();
                });

    // System dialogs wait for one another and lie over everything. The future is the answer.

    public ISystemDialogContext OpenSystemDialog(
        string title,
        string message,
        string subMessage = "",
        string subMessage2 = ""
    ) => OpenSystemDialogUniqueAsset(title, message, subMessage, subMessage2);

    public ISystemDialogContext OpenSystemDialog<TEnum>(string title, TEnum messageId)
        where TEnum : struct, Enum => OpenSystemDialog(title, MessageDataManager.I.GetMessage(messageId));

    public ISystemDialogContext OpenSystemDialogUniqueAsset(
        string title,
        string message,
        string subMessage = "",
        string subMessage2 = "",
        string? assetPath = null
    ) =>
        Queue<UIDialog>(
            assetPath,
            answer =>
                DialogParam.CreateOkParam(
                    title,
                    message,
                    () => answer(true),
                    true,
                    subMessage,
                    subMessage2: subMessage2
                ),
            isError: true
        );

    /// Yes or no.
    public ISystemDialogContext OpenSystemConform(
        string title,
        string message,
        string subMessage = "",
        string subMessage2 = ""
    ) => OpenSystemConformUniqueAsset(title, message, subMessage, subMessage2);

    public ISystemDialogContext OpenSystemConformUniqueAsset(
        string title,
        string message,
        string subMessage = "",
        string subMessage2 = "",
        string? assetPath = null
    ) =>
        Queue<UIDialog>(
            assetPath,
            answer =>
                DialogParam.CreateYesNoParam(
                    title,
                    message,
                    () => answer(true),
                    () => answer(false),
                    true,
                    subMessage,
                    subMessage2: subMessage2
                ),
            isError: false
        );

    /// The click actions run before the dialog closes.
    public ISystemDialogContext OpenSystemConfirmWithClickAction(
        string title,
        string message,
        string subMessage = "",
        Action? onClickYes = null,
        Action? onClickNo = null
    ) =>
        Queue<UIDialog>(
            null,
            answer =>
                DialogParam.CreateYesNoParam(
                    title,
                    message,
                    () =>
                    {
                        onClickYes?.Invoke();
                        answer(true);
                    },
                    () =>
                    {
                        onClickNo?.Invoke();
                        answer(false);
                    },
                    true,
                    subMessage
                ),
            isError: false
        );

    public ISystemDialogContext OpenNetworkErrorDialog(string title, string message, string subMessage = "") =>
        Queue<UIDialog>(
            null,
            answer => ErrorDialogParam.CreateErrorOkParam(title, message, subMessage, () => answer(true)),
            isError: true
        );

    /// With the error's texts; a code without any takes those of the base code.
    public ISystemDialogContext OpenErrorDialog(ErrorCode code, ErrorCode baseErrorCode = ErrorCode.UNKNOWN)
    {
        var message = MessageDataManager.I.GetErrorMessage(code, baseErrorCode);
        return OpenNetworkErrorDialog(message.GetTitle(), message.RawMessage, message.GetCodeMessage());
    }

    /// The same as a question: yes tries again.
    public ISystemDialogContext OpenErrorConfirm(ErrorCode code, ErrorCode baseErrorCode = ErrorCode.UNKNOWN)
    {
        var message = MessageDataManager.I.GetErrorMessage(code, baseErrorCode);
        return Queue<UIDialog>(
            null,
            answer =>
                ErrorDialogParam.CreateErrorYesNoParam(
                    message.GetTitle(),
                    message.RawMessage,
                    message.GetCodeMessage(),
                    () => answer(true),
                    () => answer(false)
                ),
            isError: true
        );
    }

    public ISystemDialogContext OpenForceUpdateDialog(string message) =>
        Queue<UIForceUpdate>(
            UIForceUpdate.AssetPath,
            answer => new UIForceUpdateParam { OnOkAction = () => answer(true), Message = message },
            isError: true
        );

    SystemDialogContext Queue<T>(string? assetPath, Func<Action<bool>, UIStacker.DefaultParam> makeParam, bool isError)
        where T : class, IStackableUI
    {
        if (isError)
            OnErrorDialogEvent?.Invoke();
        SystemDialogContext context = null!;
        var param = makeParam(answer => context.Control.Close().ObserveComplete(() => context.Success(answer)));
        context = new SystemDialogContext
        {
            Control = (UIQueueing.IControl)
                m_UISystemQueueing.Push<T>(string.IsNullOrEmpty(assetPath) ? UIDialog.AssetPath : assetPath, param),
        };
        return context;
    }
}
