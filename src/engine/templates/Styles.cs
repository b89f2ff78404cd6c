/*
 * Keeps the colours and text styles of one XML file by name. Templates.Start calls Load before it
 * registers the importer, so both tables are ready when templates are read. WrittenValue asks
 * TryColor, where a name goes before a written-out value; TemplateAttributes sets what Text
 * returns as if the element said it itself.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>`Styles.xml`: colours by their role, and how texts are set.</summary>
internal static class Styles
{
    static readonly Dictionary<string, Color> Colors = [];
    static readonly Dictionary<string, XAttribute[]> Texts = [];

    public static void Load(string file)
    {
        Colors.Clear();
        Texts.Clear();
        if (!File.Exists(file))
            return;
        foreach (var style in XDocument.Load(file).Root!.Elements())
        {
            var name = style.Attribute("name")?.Value
                ?? throw new FormatException($"{file}: a {style.Name} without a name");
            // `name` is left out, or a style would rename the object that uses it.
            if (style.Name == "Text")
                Texts[name] = [.. style.Attributes().Where(attribute => attribute.Name != "name")];
            else if (Color.TryParse(style.Attribute("value")?.Value ?? "", out var color))
                Colors[name] = color;
            else
                throw new FormatException($"{file}: {name} isn't a colour");
        }
    }

    /// <summary>"#28264A", "#28264A80", or a name.</summary>
    public static bool TryColor(string text, out Color color) =>
        Colors.TryGetValue(text, out color) || Color.TryParse(text, out color);

    /// <summary>What a text style sets, or null.</summary>
    public static IReadOnlyList<XAttribute>? Text(string name) => Texts.GetValueOrDefault(name);
}
