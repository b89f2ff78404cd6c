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
        Importers.AddInSteps(".xml", Begin);
    }

    /// Those of screens and widgets; others have boxes only at and below a canvas.
    public static bool HaveBoxes(string path) => path.StartsWith("UI/") || path.StartsWith("Widgets/");

    public static SceneObject? Load(string path) => (SceneObject?)BuiltIn.Load(path, typeof(SceneObject));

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

    static IEnumerator<SceneObject?> Begin(string path, ReadOnlyMemory<byte> bytes)
    {
        XElement element = Parse(path, bytes);
        return Read(path, element, ReadAhead(element));
    }

    /// Beside the main thread, pictures and motions that the element names are read before that one wants them; the steps that it finds left are returned.
    internal static IEnumerator<Asset?>[] ReadAhead(XElement element) => MainThread.IsCurrent ? [] :
    [
        .. element.DescendantsAndSelf().Attributes().Select(attribute => (Type: TypeOf(attribute), Path: attribute.Value)).Distinct()
            .Select(named => named.Type is null ? null : ReadAhead(named.Type, named.Path)).OfType<Asset>().Select(asset => asset.GetReady()),
    ];

    static Type? TypeOf(XAttribute attribute) => attribute.Name.LocalName.Split('.')[^1] switch
    {
        "motion" => typeof(Motion),
        "Texture" => typeof(Texture),
        // others are an atlas's
        "Sprite" when !attribute.Value.Contains(':') => typeof(Sprite),
        _ => null,
    };

    static Asset? ReadAhead(Type type, string path)
    {
        try
        {
            return (Asset?)BuiltIn.Load(path, type);
        }
        catch (InvalidDataException)
        {
            // the reader will say where it is wanted
            return null;
        }
    }

    static IEnumerator<SceneObject?> Read(string path, XElement element, IEnumerator<Asset?>[] ahead)
    {
        foreach (IEnumerator<Asset?> asset in ahead)
            while (asset.MoveNext() && asset.Current is null)
                yield return null;
        bool isInner = depth > 0;
        // a bundle that came since may have more
        if (!isInner)
            NoWidgets.Clear();
        IEnumerator<SceneObject?> reading = new TemplateReader(path, problem => EngineLog.Write(LogKind.Error, problem)).Read(element);
        while (!ReadSome(reading))
            yield return null;
        if (!isInner && !path.StartsWith("Widgets/") && MissingFields.In(reading.Current!, path) is { Length: > 0 } missing)
            if (showsUnfinished)
                EngineLog.Write(LogKind.Error, missing);
            else
                throw new InvalidDataException(missing);
        yield return reading.Current;
    }

    /// True once the tree is there.
    static bool ReadSome(IEnumerator<SceneObject?> reading)
    {
        depth++;
        try
        {
            return reading.MoveNext() && reading.Current is not null;
        }
        finally
        {
            depth--;
        }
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
