namespace Brevant.UI;

public static class Utility
{
    /// Sets the text. Without a colour it keeps its own.
    public static void SetText(Text text, string value, Color? color = null)
    {
        text.Value = value;
        if (color is { } given)
            text.Color = given;
    }
}
