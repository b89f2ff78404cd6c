namespace Brevant;

/// <summary>The texts of one error dialog.</summary>
[Serializable]
public class ErrorMessage
{
    public string Id = "";
    public int Code;

    /// <summary>May hold placeholders.</summary>
    public string RawMessage = "";
    public string RawTitle = "";

    public string GetTitle() => string.IsNullOrEmpty(RawTitle) ? "確認" : RawTitle;

    public string GetMessage(params object[] parameters) =>
        parameters.Length == 0 ? RawMessage : string.Format(RawMessage, parameters);

    /// <summary>The line that a player quotes to support; an ordinary refusal has none.</summary>
    public string GetCodeMessage() => Code == 0 ? "" : $"お問い合わせ番号：{Code}";
}
