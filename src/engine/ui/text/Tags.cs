using System.Globalization;

namespace Engine;

/// <summary>Reads the tags of a text one after another. What is no tag that it knows stays text.</summary>
internal sealed class Tags
{
    const int Bold = 800;

    readonly List<(string Name, string Value)> open = [];
    readonly List<TextLook> looks = [];
    string spritePath = "";

    /// <summary>All looks that the text has had, the first one without any tag.</summary>
    public IReadOnlyList<TextLook> Looks => looks;
    public int Look { get; private set; }
    public string Name { get; private set; } = "";

    public void Begin(in TextLook look)
    {
        open.Clear();
        looks.Clear();
        looks.Add(look);
        Look = 0;
    }

    /// <summary>How many characters the tag at this place takes, or 0 when there is none.</summary>
    public int Read(string text, int at)
    {
        var end = text.IndexOf('>', at);
        if (end < 0)
            return 0;
        var inside = text.AsSpan(at + 1, end - at - 1);
        var closes = inside.StartsWith("/");
        var equals = inside.IndexOf('=');
        var name =
            closes ? inside[1..]
            : equals < 0 ? inside
            : inside[..equals];
        var value = equals < 0 ? "" : inside[(equals + 1)..].Trim('"').ToString();
        if (Known(name) is not { } known || !closes && !IsValid(known, value))
            return 0;
        Name = known;
        spritePath = value;
        if (known is "br" or "sprite")
            return end + 1 - at;
        if (!closes)
            open.Add((known, value));
        else if (open.FindLastIndex(tag => tag.Name == known) is >= 0 and var last)
            open.RemoveAt(last);
        Look = Add(With(open));
        return end + 1 - at;
    }

    /// <summary>The look of the picture that the last sprite tag stands for; negative when there is none.</summary>
    public int SpriteLook()
    {
        if (Templates.LoadAsset(typeof(Sprite), spritePath) is Sprite sprite)
            return Add(looks[Look] with { Sprite = sprite });
        EngineLog.Write(LogKind.Error, $"a text names the sprite {spritePath}, which isn't there");
        return -1;
    }

    static string? Known(ReadOnlySpan<char> name) =>
        name switch
        {
            "color" => "color",
            "size" => "size",
            "alpha" => "alpha",
            "b" => "b",
            "i" => "i",
            "link" => "link",
            "sprite" => "sprite",
            "br" => "br",
            _ => null,
        };

    static bool IsValid(string name, string value) =>
        name switch
        {
            "color" => Styles.TryColor(value, out _),
            "size" => Size(value, around: 0) is > 0 and < float.PositiveInfinity,
            "alpha" => Number(value) is not null,
            _ => true,
        };

    TextLook With(List<(string Name, string Value)> tags)
    {
        var look = looks[0];
        foreach (var (name, value) in tags)
            look = name switch
            {
                "color" when Styles.TryColor(value, out var color) => look with { Color = color },
                "alpha" => look with { Alpha = Number(value)!.Value },
                "size" => look with { Size = Size(value, look.Size)!.Value },
                "b" => look with { Weight = Math.Max(look.Weight, Bold) },
                "i" => look with { Italic = true },
                "link" => look with { Link = value },
                _ => look,
            };
        return look;
    }

    int Add(in TextLook look)
    {
        var known = looks.IndexOf(look);
        if (known >= 0)
            return known;
        looks.Add(look);
        return looks.Count - 1;
    }

    /// <summary>A number, with or without its unit, "26pt". With a sign, "-10", it is added to the size of the text around it.</summary>
    static float? Size(string value, float around)
    {
        var size = Number(value.EndsWith("pt") ? value[..^2] : value);
        return size is { } more && value[0] is '+' or '-' ? Math.Max(around + more, 1) : size;
    }

    /// <summary>Plain, or two hexadecimal digits as in colours.</summary>
    static float? Number(string value)
    {
        if (
            value.StartsWith('#')
            && byte.TryParse(value.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var share)
        )
            return share / 255f;
        return float.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number : null;
    }
}
