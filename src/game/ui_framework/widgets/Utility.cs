namespace Brevant.UI;

public static class Utility
{
    /// <summary>Sets the text. Without a colour it keeps its own.</summary>
    public static void SetText(Text text, string value, Color? color = null)
    {
        text.Value = value;
        if (color is { } given)
            text.Color = given;
    }
}
