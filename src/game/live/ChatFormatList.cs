namespace Brevant;

/// <summary>How comments look, by the comment level of who wrote them.</summary>
public sealed class ChatFormatList : DataAsset
{
    public const string AssetPath = "Live/Common/ChatFormat/ChatFormatList";

    public ChatFormat[] Formats;

    /// <summary>The format of a level, counted from 1. Levels outside the list take its nearest end.</summary>
    public ChatFormat Get(int level) => Formats[Math.Clamp(level - 1, 0, Formats.Length - 1)];
}

[Serializable]
public class ChatFormat
{
    public Color BaseColor;
    public int NameFontSize;
    public Color NameColor;
    public int MessageFontSize;
    public Color MessageColor;
    public Color LevelSampleBackgroundColor;
}
