/// One show of the radio's list. Without a title it is still to come.
public class RadioMainItemListInfo
{
    public bool IsPlaying,
        IsRelease;

    /// Gems that it costs; 0 for none.
    public int RequireAmountJem;
    public string Title = "",
        CharasName = "",
        Time = "",
        TopIconAssetPath = "";
}
