namespace Brevant;

/// <summary>What a developer wants to know beside the text of an error dialog. Players never see it.</summary>
public static class DebugErrorDialogInfo
{
    static string s_Info = "";

    public static void Set(string info) => s_Info = info;

    public static void Set(Func<string> getInfo) => Set(getInfo());

    public static void DebugLog(ErrorMessage message)
    {
        var details = s_Info == "" ? "" : "\n[開発用]" + s_Info;
        AppLog.UI.Error(
            "OpenErrorDialog(title:{0}, message:{1})",
            message.GetTitle(),
            $"{message.RawMessage}\n{message.GetCodeMessage()}{details}"
        );
    }
}
