using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A shader's file. First its values, one a line; then, after a line that begins with `---`, GLSL for each pass:
///
/// instance color _Color = #FFFFFF
/// float _Gloss = 0.2
/// texture _MainTex = white
/// keyword WET
/// blend alpha
/// ---
/// vec4 paint() { return texture(_MainTex, uv) * color; }
///
/// `docs/engine-notes.md` has all words and what the GLSL finds ready.
/// </summary>
internal sealed class ShaderSource
{
    readonly string file;
    readonly List<ShaderValue> values = [];
    readonly List<string> keywords = [];
    readonly List<ShaderPassSource> passes = [];

    public IReadOnlyList<ShaderValue> Values => values;
    public IReadOnlyList<string> Keywords => keywords;
    public IReadOnlyList<ShaderPassSource> Passes => passes;

    /// <summary>GLSL of the vertex stage that all passes share.</summary>
    public ShaderPassSource? Vertex { get; private set; }
    public int Queue { get; private set; } = -1;

    /// <summary>With this keyword a solid thing is seen through; -1 when it never is.</summary>
    public int FadeKeyword { get; private set; } = -1;

    /// <summary>GLSL for how much of it is left then, 0 to 1.</summary>
    public string FadeLeft { get; private set; } = "";

    public ShaderSource(string file, string text)
    {
        this.file = file;
        var look = new PassLook();
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        var line = 0;
        for (; line < lines.Length && !lines[line].StartsWith("---"); line++)
            ReadHeader(lines[line], line + 1, ref look);
        if (Queue < 0)
            Queue = look.Blend is null or BlendKind.None ? 2000 : 3000;
        while (line < lines.Length)
            ReadPass(lines, ref line, look);
        if (passes.Count == 0)
            throw Error(lines.Length, "there is no pass: write `---` and then GLSL with `vec4 paint()`");
    }

    void ReadPass(string[] lines, ref int line, PassLook look)
    {
        var words = Words(lines[line][3..]);
        var first = ++line;
        while (line < lines.Length && !lines[line].StartsWith("---"))
            line++;
        var text = string.Join('\n', lines[first..line]);
        if (words is ["vertex"])
        {
            Vertex = new ShaderPassSource(text, first + 1, look);
            return;
        }
        for (var i = 0; i + 1 < words.Length; i += 2)
            if (!look.Read(words[i], words[i + 1]))
                throw Error(first, $"a pass knows nothing of \"{words[i]} {words[i + 1]}\"");
        passes.Add(new ShaderPassSource(text, first + 1, look));
    }

    void ReadHeader(string text, int line, ref PassLook look)
    {
        var comment = text.IndexOf("//", StringComparison.Ordinal);
        var words = Words(comment < 0 ? text : text[..comment]);
        if (words.Length == 0)
            return;
        var each = words[0] == "instance";
        var rest = each ? words[1..] : words;
        if (rest is ["keyword", var keyword])
            keywords.Add(keyword);
        else if (rest is ["fades", var fading, _, ..])
        {
            FadeKeyword = keywords.Count;
            FadeLeft = string.Join(' ', rest[2..]);
            keywords.Add(fading);
        }
        else if (rest is ["queue", var queue] && int.TryParse(queue, out var number))
            Queue = number;
        else if (rest is ["like", var other])
            Take(Shader.Find(other).Source);
        else if (rest is [var word, var choice] && look.Read(word, choice))
            return;
        else if (
            rest.Length >= 2
            && Enum.TryParse(rest[0], ignoreCase: true, out ShaderValueKind kind)
            && !char.IsDigit(rest[0][0])
        )
            values.Add(ReadValue(kind, rest, each, line));
        else
            throw Error(line, $"\"{text.Trim()}\" is neither a value nor a setting");
    }

    /// <summary>Begins with all that another shader has; its own passes follow.</summary>
    void Take(ShaderSource other)
    {
        values.AddRange(other.values);
        keywords.AddRange(other.keywords);
        passes.AddRange(other.passes);
        (Vertex, FadeKeyword, FadeLeft) = (other.Vertex, other.FadeKeyword, other.FadeLeft);
    }

    ShaderValue ReadValue(ShaderValueKind kind, string[] words, bool each, int line)
    {
        if (each && kind is not (ShaderValueKind.Float or ShaderValueKind.Vector or ShaderValueKind.Color))
            throw Error(line, $"{words[1]}: only numbers, vectors and colours can differ by instance");
        var name = words[1];
        var length = 0;
        if (kind == ShaderValueKind.Array)
        {
            var open = name.IndexOf('[');
            if (open < 0 || !int.TryParse(name[(open + 1)..].TrimEnd(']'), out length))
                throw Error(line, $"{name}: an array needs its length, as in _Places[16]");
            name = name[..open];
        }
        var start = words.Length > 2 && words[2] == "=" ? words[3..] : [];
        if (kind == ShaderValueKind.Texture)
            return new ShaderValue(
                kind,
                name,
                each,
                0,
                default,
                default,
                start.Length > 0 ? TextureNamed(start[0], line) : PlainTextures.White
            );
        if (start is [['#', ..] text])
            return Engine.Color.TryParse(text, out var color)
                ? new ShaderValue(kind, name, each, 0, color.Linear(), color, null)
                : throw Error(line, $"{text} is no colour");
        Vector4 value = default;
        for (var i = 0; i < start.Length && i < 4; i++)
            value[i] = float.TryParse(start[i], CultureInfo.InvariantCulture, out var part)
                ? part
                : throw Error(line, $"{start[i]} is no number");
        if (kind != ShaderValueKind.Color)
            return new ShaderValue(kind, name, each, length, value, default, null);
        var picture = new Color(value.X, value.Y, value.Z, start.Length > 3 ? value.W : 1);
        return new ShaderValue(kind, name, each, 0, picture.Linear(), picture, null);
    }

    Texture TextureNamed(string name, int line) =>
        name switch
        {
            "white" => PlainTextures.White,
            "black" => PlainTextures.Black,
            "gray" => PlainTextures.Gray,
            "clear" => PlainTextures.Clear,
            _ => throw Error(line, $"a texture begins as white, black, gray or clear, not as {name}"),
        };

    static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    InvalidDataException Error(int line, string what) => new($"{file}, line {line}: {what}");
}

internal enum ShaderValueKind
{
    Float,
    Vector,
    Color,
    Matrix,
    Array,
    Texture,
}

internal sealed record ShaderValue(
    ShaderValueKind Kind,
    string Name,
    bool PerInstance,
    int Length,
    Vector4 Start,
    Color StartColor,
    Texture? StartTexture
)
{
    public int Id { get; } = ((NameId)Name).Id;
}

internal sealed record ShaderPassSource(string Text, int FirstLine, PassLook Look)
{
    /// <summary>True when the pass uses the light and air of the world.</summary>
    public bool SeesWorld { get; } =
        Text.Contains("lit(") || Text.Contains("seen(") || Text.Contains("fogged(") || Text.Contains("openToSun(");
}

internal enum BlendKind : byte
{
    None,
    Alpha,
    Add,
    Multiply,
    Premultiplied,
}

internal enum CullKind : byte
{
    Back,
    Front,
    None,
}

internal enum DepthTest : byte
{
    /// <summary>Draws what isn't behind anything.</summary>
    Depth,

    /// <summary>Draws only what is before all else: of things at the same depth, the first.</summary>
    Nearer,
    Nothing,
}

/// <summary>The render state of a pass: blending, culling and depth.</summary>
internal record struct PassLook()
{
    /// <summary>Null: solid things cover, all others blend by their alpha.</summary>
    public BlendKind? Blend;
    public CullKind Cull = CullKind.Back;
    public DepthTest Test = DepthTest.Depth;

    /// <summary>Null: solid things do, all others don't.</summary>
    public bool? WritesDepth;

    /// <summary>Reads a state such as "blend add"; false when the words are unknown.</summary>
    public bool Read(string word, string choice)
    {
        switch (word)
        {
            case "blend":
                var isKnown = Enum.TryParse(choice, ignoreCase: true, out BlendKind blend);
                Blend = blend;
                return isKnown;
            case "cull":
                return Enum.TryParse(choice, ignoreCase: true, out Cull);
            case "test":
                return Enum.TryParse(choice, ignoreCase: true, out Test);
            case "write":
                WritesDepth = choice == "depth";
                return choice is "depth" or "color";
            default:
                return false;
        }
    }
}
