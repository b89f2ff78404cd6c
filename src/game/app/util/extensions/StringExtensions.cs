namespace Brevant;

public static class StringExtensions
{
    /// <summary>Returns transparent black for a text that is no colour.</summary>
    public static Color ToColor(this string self) =>
        Color.TryParse(self, out var color) ? color : new Color(0, 0, 0, 0);

    /// <summary>Inserts a line break after each `lineMaxCount` characters.</summary>
    public static string LineBreak(this string self, int lineMaxCount) =>
        string.IsNullOrEmpty(self) || lineMaxCount <= 0
            ? self
            : string.Join(Environment.NewLine, self.Chunk(lineMaxCount).Select(line => new string(line)));

    /// <summary>Line breaks as servers write them become real ones.</summary>
    public static string ReplaceLineBreak(this string self) => self.Replace("\\r\\n", "\\n").Replace("\\n", "\n");

    public static string ReplaceNoLineBreak(this string self) => self.ReplaceLineBreak().Replace("\n", "");
}
