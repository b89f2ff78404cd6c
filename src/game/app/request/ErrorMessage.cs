namespace Brevant;

/// The texts of one error dialog.
[Serializable]
public class ErrorMessage
{
    public string Id = "";
    public int Code;

    /// May hold placeholders.
    public string RawMessage = "";
    public string RawTitle = "";

    public string GetTitle() => string.IsNullOrEmpty(RawTitle) ? "確認" : RawTitle;

    public string GetMessage(params object[] parameters) =>
        parameters.Length == 0 ? RawMessage : string.Format(RawMessage, parameters);

    /// The line that a player quotes to support; an ordinary refusal has none.
    public string GetCodeMessage() => Code == 0 ? "" : $"お問い合わせ番号：{Code}";
}
