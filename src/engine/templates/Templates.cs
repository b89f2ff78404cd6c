using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// Template files as sleeping trees.
internal static class Templates
{
    static readonly HashSet<string> NoWidgets = [];
    static int depth;
    static bool showsUnfinished;

    public static void Start(EngineOptions options)
    {
        showsUnfinished = options.ShowsUnfinished;
        Styles.Load(Path.Combine(options.ContentFolder, "Styles.xml"));
        Importers.Add(".xml", Read);
    }

    /// Those of screens and widgets; others have boxes only at and below a canvas.
    public static bool HaveBoxes(string path) => path.StartsWith("UI/") || path.StartsWith("Widgets/");

    public static SceneObject? Load(string path) => (SceneObject?)BuiltIn.Load(path, typeof(SceneObject));

    /// Built in, or in a loaded bundle.
    public static SceneObject? LoadScene(string path) => Load(path);

    /// "Menu:icon_gift" is a sprite of an atlas, which may come later.
    public static object? LoadAsset(Type type, string path) =>
        type == typeof(Sprite) && path.IndexOf(':') is > 0 and var colon ? SpriteAtlas.SpriteOf(path[..colon], path[(colon + 1)..]) : BuiltIn.Load(path, type);

    /// The widget that an element is called after, or none.
    public static SceneObject? Widget(string name)
    {
        if (NoWidgets.Contains(name))
            return null;
        SceneObject? widget = Load("Widgets/" + name);
        if (widget is null)
            NoWidgets.Add(name);
        return widget;
    }

    static SceneObject Read(string path, ReadOnlyMemory<byte> bytes)
    {
        XElement element = Parse(path, bytes);
        // a bundle that came since may have more
        if (depth++ == 0)
            NoWidgets.Clear();
        SceneObject root;
        try
        {
            root = new TemplateReader(path, problem => EngineLog.Write(LogKind.Error, problem)).Read(element);
        }
        finally
        {
            depth--;
        }
        if (depth == 0 && !path.StartsWith("Widgets/") && MissingFields.In(root, path) is { Length: > 0 } missing)
            if (showsUnfinished)
                EngineLog.Write(LogKind.Error, missing);
            else
                throw new InvalidDataException(missing);
        return root;
    }

    internal static XElement Parse(string path, ReadOnlyMemory<byte> bytes)
    {
        try
        {
            using var stream = new MemoryStream(bytes.ToArray());
            return XDocument.Load(stream, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{path}.xml, line {error.LineNumber}: {error.Message}", error);
        }
    }
}
