using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Loads template files as sleeping trees.</summary>
internal static class Templates
{
    static readonly HashSet<string> NoWidgets = [];

    [ThreadStatic]
    static HashSet<string>? readingAhead;
    static int depth;
    static bool showsUnfinished;

    public static void Start(EngineOptions options)
    {
        showsUnfinished = options.ShowsUnfinished;
        Styles.Load(Path.Combine(options.ContentFolder, "Styles.xml"));
        Importers.AddInSteps(".xml", Begin);
    }

    /// <summary>Templates of screens and widgets have boxes; others have them only at and below a canvas.</summary>
    public static bool HaveBoxes(string path) =>
        path.StartsWith("UI/") || path.StartsWith("UI3D/") || path.StartsWith("Widgets/");

    public static SceneObject? Load(string path) => (SceneObject?)BuiltIn.Load(path, typeof(SceneObject));

    /// <summary>"Menu:icon_gift" is a sprite of an atlas, which may come later.</summary>
    public static object? LoadAsset(Type type, string path) =>
        type == typeof(Sprite) && path.IndexOf(':') is > 0 and var colon
            ? SpriteAtlas.SpriteOf(path[..colon], path[(colon + 1)..])
            : BuiltIn.Load(path, type);

    /// <summary>The widget that an element is called after, or null.</summary>
    public static SceneObject? Widget(string name)
    {
        if (NoWidgets.Contains(name))
            return null;
        var widget = Load("Widgets/" + name);
        if (widget is null)
            NoWidgets.Add(name);
        return widget;
    }

    static IEnumerator<SceneObject?> Begin(string path, ReadOnlyMemory<byte> bytes)
    {
        var element = Parse(path, bytes);
        return Read(path, element, ReadAhead(element));
    }

    /// <summary>Called on another thread, reads all that the element names as far as it can there, and returns the steps that are left for the main thread.</summary>
    internal static IEnumerator<object?>[] ReadAhead(XElement element) =>
        MainThread.IsCurrent
            ? []
            :
            [
                .. element
                    .DescendantsAndSelf()
                    .SelectMany(NamedBy)
                    .Distinct()
                    .Select(named => ReadAhead(named.Type, named.Path))
                    .OfType<IEnumerator<object?>>(),
            ];

    static IEnumerable<(Type Type, string Path)> NamedBy(XElement element)
    {
        yield return (typeof(SceneObject), "Widgets/" + element.Name.LocalName);
        foreach (var attribute in element.Attributes())
            switch (attribute.Name.LocalName.Split('.')[^1])
            {
                case "of":
                    yield return (typeof(SceneObject), attribute.Value);
                    break;
                case "motion":
                    yield return (typeof(Motion), attribute.Value);
                    break;
                case "Texture":
                    yield return (typeof(Texture), attribute.Value);
                    break;
                // Others are in an atlas.
                case "Sprite" when !attribute.Value.Contains(':'):
                    yield return (typeof(Sprite), attribute.Value);
                    break;
            }
    }

    static IEnumerator<object?>? ReadAhead(Type type, string path)
    {
        // A template that needs itself: the reader reports it.
        if (!(readingAhead ??= []).Add(path))
            return null;
        try
        {
            return BuiltIn.LoadInSteps(path, type);
        }
        catch (InvalidDataException)
        {
            // The reader reports this too.
            return null;
        }
        finally
        {
            readingAhead.Remove(path);
        }
    }

    static IEnumerator<SceneObject?> Read(string path, XElement element, IEnumerator<object?>[] ahead)
    {
        foreach (var asset in ahead)
            while (!TryReadSome(asset))
                yield return null;
        var isInner = depth > 0;
        // A bundle that was loaded since may have more widgets.
        if (!isInner)
            NoWidgets.Clear();
        var reading = new TemplateReader(path, problem => EngineLog.Write(LogKind.Error, problem)).Read(element);
        while (!ReadSome(reading))
            yield return null;
        if (
            !isInner
            && !path.StartsWith("Widgets/")
            && MissingFields.In(reading.Current!, path) is { Length: > 0 } missing
        )
            if (showsUnfinished)
                EngineLog.Write(LogKind.Error, missing);
            else
                throw new InvalidDataException(missing);
        yield return reading.Current;
    }

    static bool TryReadSome(IEnumerator<object?> reading)
    {
        try
        {
            return ReadSome(reading);
        }
        catch (InvalidDataException)
        {
            // The reader reports it, with the place where it is wanted.
            return true;
        }
    }

    /// <summary>True once it is over. What is loaded meanwhile is part of a larger template.</summary>
    static bool ReadSome(IEnumerator<object?> reading)
    {
        depth++;
        try
        {
            return !reading.MoveNext() || reading.Current is not null;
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
