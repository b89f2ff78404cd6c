/*
 * Puts dialogs into m_UISystemQueueing instead of on the game's stack, so they use neither the
 * blur nor PopThen. An open method gives Queue a function that builds the dialog's parameter
 * around an answer callback. A button calls it with true or false, the dialog closes, and then the
 * returned context succeeds with that value, so callers go on from the context. Dialogs queued as
 * errors also raise OnErrorDialogEvent.
 */
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Dialogs of the system wait for one another and lie over everything. The future is the answer.</summary>
public partial class UIManager
{
    internal bool HasSystemDialog => !m_UISystemQueueing.IsEmpty;

    public ISystemDialogContext OpenSystemDialog(
        string title,
        string message,
        string subMessage = "",
        string subMessage2 = ""
    ) => OpenSystemDialogUniqueAsset(title, message, subMessage, subMessage2);

    public ISystemDialogContext OpenSystemDialog<TEnum>(string title, TEnum messageId)
        where TEnum : struct, Enum => OpenSystemDialog(title, MessageDataManager.I.GetMessage(messageId));

    /// <summary>
    /// The template at assetPath must carry a UIDialog, as that is the type pushed; null or an
    /// empty path takes UIDialog.AssetPath. The OK callback is the only one passed, so the answer
    /// it gives is true.
    /// </summary>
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

    /// <summary>Asks a question; the answer is yes or no.</summary>
    public ISystemDialogContext OpenSystemConform(
        string title,
        string message,
        string subMessage = "",
        string subMessage2 = ""
    ) => OpenSystemConformUniqueAsset(title, message, subMessage, subMessage2);

    /// <summary>
    /// Passes isError: false, so a plain question doesn't raise OnErrorDialogEvent.
    /// </summary>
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

    /// <summary>The click actions run before the dialog closes.</summary>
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
                        // Runs at the press, while the dialog is still open. Whatever waits on the
                        // context runs later, after answer has closed the dialog.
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

    /// <summary>A performer tells of it; without `pellomaId`, any of them.</summary>
    public ISystemDialogContext OpenNetworkErrorDialog(
        string title,
        string message,
        string subMessage = "",
        int pellomaId = -1
    ) =>
        Queue<UIDialog>(
            null,
            answer => ErrorDialogParam.CreateErrorOkParam(title, message, subMessage, () => answer(true), pellomaId),
            isError: true
        );

    /// <summary>Shows the error's texts; a code without any takes those of the base code.</summary>
    public ISystemDialogContext OpenErrorDialog(ErrorCode code, ErrorCode baseErrorCode = ErrorCode.UNKNOWN)
    {
        // No pellomaId goes along, so the default of -1 applies. The text for the code is shown as
        // the sub message.
        var message = MessageDataManager.I.GetErrorMessage(code, baseErrorCode);
        return OpenNetworkErrorDialog(message.GetTitle(), message.RawMessage, message.GetCodeMessage());
    }

    /// <summary>Shows the error's texts as a question: yes tries again.</summary>
    public ISystemDialogContext OpenErrorConfirm(ErrorCode code, ErrorCode baseErrorCode = ErrorCode.UNKNOWN)
    {
        // Goes to Queue directly, because OpenNetworkErrorDialog has no second answer. Nothing is
        // retried here: the caller does that when the context gives true.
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
        // Raised when the dialog is queued, even if others are still ahead of it, so listeners may
        // hear of an error before the player sees it.
        if (isError)
            OnErrorDialogEvent?.Invoke();
        SystemDialogContext context = null!;
        // The context needs the control that Push returns, and Push needs this parameter. The
        // callback breaks the circle by capturing the variable and reading it only when a button
        // is pressed; makeParam must therefore store answer and not call it. Success waits until
        // Close has completed, so a dialog opened from the result doesn't meet this one still
        // closing.
        var param = makeParam(answer => context.Control.Close().ObserveComplete(() => context.Success(answer)));
        context = new SystemDialogContext
        {
            Control = (UIQueueing.IControl)
                m_UISystemQueueing.Push<T>(string.IsNullOrEmpty(assetPath) ? UIDialog.AssetPath : assetPath, param),
        };
        return context;
    }
}
