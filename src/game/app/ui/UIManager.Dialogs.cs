/*
 * Opens dialogs on the game's own stack, UIGameStacker, and closes them again. An open method
 * builds a parameter whose button callbacks come from PopThen and pushes it, in most cases through
 * Show, which first asks StartBlur for a blurred picture if isBlur is set. Timed dialogs have no
 * button callback: ShowFor starts CloseLater, which pops them. Show and PopThen must get the same
 * isBlur, since opening puts up the picture and closing takes it away. StartBlur may call back
 * some frames later, so methods that return the future of a blurred dialog go through ShowLater.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The common dialogs on the game's screens, over a blurred world. With an empty title they say 確認. A button's action runs after the dialog has gone; the back key is "no", or OK where there is no "no".</summary>
public partial class UIManager
{
    /// <summary>
    /// The two callbacks mark different moments: onComplete runs once the dialog has been pushed,
    /// without waiting for the player, and onOKAction after OK was pressed and the dialog popped.
    /// With onOKAction null the button still closes the dialog, because PopThen supplies the
    /// callback.
    /// </summary>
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

    /// <summary>
    /// Looks up the text for the enum value and leaves the rest to the string overload, so blur and
    /// closing work alike in both.
    /// </summary>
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

    /// <summary>
    /// Yes and no each get a PopThen callback, so either answer closes the dialog first and a null
    /// action merely closes it. Unlike OpenOkDialog, this has no callback for the moment the dialog
    /// appears.
    /// </summary>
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
        ShowDialog(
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
            ),
            isBlur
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

    /// <summary>Lets the robot ask a question.</summary>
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
        ShowDialog(
            RoidDialogParam.CreateParam(
                DialogParam.CreateYesNoParam(
                    title,
                    message,
                    PopThen(onYesAction, isBlur),
                    PopThen(onNoAction, isBlur),
                    canHideAnimation,
                    subMessage,
                    yesButtonSoundType: yesButtonSoundType,
                    noButtonSoundType: noButtonSoundType
                )
            ),
            isBlur
        );

    /// <summary>The dialog has no button: it goes after so many real seconds.</summary>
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
        ShowFor(
            interval,
            DialogParam.CreateTimeParam(title, message, null, canHideAnimation, subMessage),
            isBlur,
            onComplete,
            onEndAction
        );

    /// <summary>
    /// The parameter's own action is null because CloseLater, not the dialog, runs onEndAction.
    /// </summary>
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
        ShowFor(
            interval,
            RoidDialogParam.CreateParam(
                DialogParam.CreateTimeParam(title, message, null, canHideAnimation, subMessage)
            ),
            isBlur,
            onComplete,
            onEndAction
        );

    /// <summary>
    /// The time counts from the successful push, not from the call, so waiting for the blurred
    /// picture doesn't shorten it. With seconds = 1 the dialog is pushed, onShown runs, one real
    /// second passes, the dialog is popped and onEnd runs. If the push fails, neither callback
    /// runs.
    /// </summary>
    void ShowFor(float seconds, DialogParam param, bool isBlur, Action? onShown, Action? onEnd) =>
        Show(isBlur, () => PushDialog<UIDialog>(UIDialog.AssetPath, param)
                .ObserveSuccess(dialog =>
                {
                    onShown?.Invoke();
                    Run(CloseLater(dialog, seconds, isBlur, onEnd));
                }));

    // Screens that were opened over the dialog stay until they close by themselves. A dialog that was closed early needs no pop.
    IEnumerator CloseLater(UIDialog dialog, float seconds, bool isBlur, Action? onEndAction)
    {
        yield return WaitFor.RealSeconds(seconds);
        // PopThen pops the top screen, whichever it is, so the dialog has to be on top first. If a
        // screen is opened over a dialog of 1 second and closed after 3, the dialog goes at about
        // 3 seconds.
        while (dialog.Exists() && UIGameStacker.Peek() != (IStackableUI)dialog)
            yield return null;
        // The loop also ends when the dialog has disappeared, so its existence is checked again.
        // onEndAction runs either way, and callers can go on from it.
        if (dialog.Exists())
            PopThen(onEndAction, isBlur)();
        else
            onEndAction?.Invoke();
    }

    /// <summary>Opens a dialog with the caller's own template, such as `UIImageDialog.AssetPath`.</summary>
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

    /// <summary>Asks what the viewer thinks of the live. Either answer leads on. Nothing is blurred behind it.</summary>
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

    /// <summary>Shows pages, each with a picture and a text.</summary>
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

    void ShowDialog(DialogParam param, bool isBlur) =>
        Show(isBlur, () => PushDialog<UIDialog>(UIDialog.AssetPath, param));

    IFuture<T> ShowLater<T>(string path, DialogParam param, bool isBlur)
        where T : class, IStackableUI
    {
        // The push may not have begun when this method returns, because StartBlur can hold the
        // callback until the picture is taken. The outer future therefore stands for the start of
        // the push and the inner one for its result; Expand joins them into one that the caller
        // can observe at once.
        var shown = new Future<IFuture<T>>();
        Show(isBlur, () => shown.Success(PushDialog<T>(path, param)));
        return shown.Expand();
    }

    IFuture<T> PushDialog<T>(string path, DialogParam param)
        where T : class, IStackableUI => UIGameStacker.Push<T>(path, param);

    /// <summary>
    /// Without isBlur, show runs before this returns. With it, show runs at once if a blur is
    /// already up or none can be made, else after the picture has been taken. Two blurred dialogs
    /// opened in a row thus share one picture and are pushed in the order of the calls, while an
    /// unblurred one doesn't wait and can be pushed ahead of them.
    /// </summary>
    void Show(bool isBlur, Action show)
    {
        if (isBlur)
            StartBlur(UIGameStacker, show);
        else
            show();
    }

    /// <summary>Returns a callback that closes the dialog with its blur, then runs the action. Both go into the queue at once: a dialog that is opened meanwhile comes after them, with a blur of its own.</summary>
    Action PopThen(Action? action, bool isBlur) =>
        () =>
        {
            // The pop happens when the callback runs, not when PopThen is called, and takes the
            // screen that is on top then.
            var closing = UIGameStacker.Pop();
            // Has to follow the pop: EndBlur removes the picture only if it is the top screen, and
            // before the pop the dialog lies over it. Without isBlur, a picture that belongs to an
            // earlier dialog is left alone.
            if (isBlur)
                EndBlur(UIGameStacker);
            closing.ObserveComplete(() => action?.Invoke());
        };
}
