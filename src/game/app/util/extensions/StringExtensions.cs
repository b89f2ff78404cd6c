namespace Brevant;

public static class StringExtensions
{
    /// Returns transparent black for a text that is no colour.
    public static Color ToColor(this string self) =>
        Color.TryParse(self, out var color) ? color : new Color(0, 0, 0, 0);

    /// Inserts a line break after each `lineMaxCount` characters.
    public static string LineBreak(this string self, int lineMaxCount) =>
        string.IsNullOrEmpty(self) || lineMaxCount <= 0
            ? self
            : string.Join(Environment.NewLine, self.Chunk(lineMaxCount).Select(line => new string(line)));

    /// Line breaks as servers write them become real ones.
    public static string ReplaceLineBreak(this string self) => self.Replace("\\r\\n", "\\n").Replace("\\n", "\n");

    public static string ReplaceNoLineBreak(this string self) => self.ReplaceLineBreak().Replace("\n", "");
}
