/*
 * Opens the dialogs and builds the labels that the account setting screens share, looking ids up
 * in MessageDataManager wherever ready text is needed.
 */
namespace Brevant;

/// <summary>Texts that the screens for outside accounts share.</summary>
static class AccountLinks
{
    public static void Tell(MessageId.CommonData message) => UIManager.I.OpenOkDialog("", message);

    public static void ConfirmRelease(MessageId.CommonData warning, Action onYes) =>
        UIManager.I.OpenYesNoDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.AccountSetting_ReleaseWarnningTitle),
            warning,
            onYes
        );

    /// <summary>
    /// Joins the service's name and its state with nothing between them. Callers pass false when
    /// they can't tell whether the account is linked.
    /// </summary>
    public static string Describe(MessageId.CommonData service, bool isLinked) =>
        MessageDataManager.I.GetMessage(service)
        + MessageDataManager.I.GetMessage(
            isLinked
                ? MessageId.CommonData.AccountSetting_Button_Registered
                : MessageId.CommonData.AccountSetting_Button_Login
        );
}
