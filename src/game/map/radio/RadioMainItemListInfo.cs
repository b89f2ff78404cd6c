/// <summary>One show of the radio's list. Without a title it is still to come.</summary>
public class RadioMainItemListInfo
{
    public bool IsPlaying,
        IsRelease;

    /// <summary>Gems that it costs; 0 for none.</summary>
    public int RequireAmountJem;
    public string Title = "",
        CharasName = "",
        Time = "",
        TopIconAssetPath = "";
}
