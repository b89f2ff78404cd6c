/*
 * Puts together the GLSL of both stages for ShaderProgram. ForVertices and ForPixels each begin
 * with the common text and the switches, then add the stage's shared text, the declarations of the
 * shader's values, the shader's own GLSL and the shared main part. Both need the same pass, kind
 * and keywords, as the flat outputs of one are the inputs of the other. The shader's own lines are
 * numbered from above 10,000, which Complaint takes off again to name the line in its file.
 */
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>The whole GLSL of a program, put together from what all shaders share, a shader's values and one of its passes.</summary>
internal static partial class ShaderText
{
    static readonly string Common = Part("Common"),
        Vertex = Part("Vertex"),
        VertexMain = Part("VertexMain"),
        Fragment = Part("Fragment"),
        FragmentMain = Part("FragmentMain");

    /// <summary>The main texture with its alpha multiplied in, however the texture holds it: for passes that `blend premultiplied`.</summary>
    const string MainPicture = """
        uniform float _MainTex_Multiplied;
        vec4 mainPicture(vec2 at) {
            vec4 c = texture(_MainTex, at);
            return vec4(c.rgb * max(c.a, _MainTex_Multiplied), c.a);
        }

        """;

    /// <summary>Added to the line numbers of a shader's own file, so that the compiler's messages tell them from the shared lines.</summary>
    const int OwnLines = 10_000;

    /// <summary>The first vertex attribute that instance values take, and how many there is room for.</summary>
    public const int FirstInstanceValue = 10,
        MostInstanceValues = 6;

    public static string ForVertices(Shader shader, int pass, ProgramKind kind, uint keywords)
    {
        var text = new StringBuilder(Common);
        AddSwitches(text, shader, pass, kind, keywords);
        // The defines below must stand before the shared vertex text, since the preprocessor sees
        // only what came earlier. The search is for the exact text, spaces included.
        var own = shader.Source.Vertex?.Text ?? "";
        if (own.Contains("void bend("))
            text.Append("#define BENDS\n");
        if (own.Contains("void finish("))
            text.Append("#define FINISHES\n");
        if (shader.Source.Values.Any(value => value.Name == "_MainTex"))
            text.Append("#define TILES\n");
        text.Append(Vertex);
        var passing = new StringBuilder();
        var place = FirstInstanceValue;
        foreach (var value in shader.Source.Values)
            if (value.PerInstance)
            {
                var type = TypeOf(value);
                // Each instance value takes the next location, from 10 on. _Color comes in as
                // `i_Color` and goes out as `_Color`, so the pass reads it by its plain name; the
                // copying line is collected for VertexMain.
                text.Append($"layout(location = {place++}) in {type} i{value.Name};\nflat out {type} {value.Name};\n");
                passing.Append($"{value.Name} = i{value.Name}; ");
            }
            else
                text.Append(Uniform(value));
        if (shader.Source.Vertex is { } section)
            text.Append($"#line {section.FirstLine + OwnLines}\n{own}\n#line 1\n");
        return text.Append(VertexMain.Replace("PASS_INSTANCE_VALUES", passing.ToString())).ToString();
    }

    public static string ForPixels(Shader shader, int pass, ProgramKind kind, uint keywords)
    {
        var section = shader.Source.Passes[pass];
        var text = new StringBuilder(Common);
        AddSwitches(text, shader, pass, kind, keywords);
        // Bit n of the mask stands for keyword n, so a fade keyword at index 2 is tested with 4.
        // LEFT stays undefined when the keyword is off or the shader has none.
        if (shader.Source.FadeKeyword is >= 0 and var fade && (keywords & 1u << fade) != 0)
            text.Append($"#define LEFT ({shader.Source.FadeLeft})\n");
        text.Append(Fragment);
        foreach (var value in shader.Source.Values)
            text.Append(value.PerInstance ? $"flat in {TypeOf(value)} {value.Name};\n" : Uniform(value));
        // Comes after the uniforms because it reads _MainTex, and before the pass so that the pass
        // can call it.
        if (shader.Source.Values.Any(value => value.Name == "_MainTex"))
            text.Append(MainPicture);
        return text.Append($"#line {section.FirstLine + OwnLines}\n{section.Text}\n#line 1\n{FragmentMain}").ToString();
    }

    /// <summary>The compiler's first complaint, with the line of the shader's own file.</summary>
    public static string Complaint(Shader shader, string log)
    {
        var first = log.Split('\n').FirstOrDefault(line => line.Contains("error", StringComparison.OrdinalIgnoreCase))
            ?? log.Trim();
        var place = PlaceInLog().Match(first);
        var what = first[(place.Index + place.Length)..]
            .TrimStart(')', ':', ' ', '(', '0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
        return place.Success && int.Parse(place.Groups[2].Value) is > OwnLines and var line
            ? $"Shaders/{shader.AssetName}.glsl, line {line - OwnLines}: {what}"
            : $"Shaders/{shader.AssetName}.glsl: {first}";
    }

    static void AddSwitches(StringBuilder text, Shader shader, int pass, ProgramKind kind, uint keywords)
    {
        text.Append($"#define PASS {pass}\n");
        // Takes only members with a single bit: names for combinations are skipped, and so is
        // zero, which HasFlag would find in every kind.
        foreach (var part in Enum.GetValues<ProgramKind>())
            if (BitOperations.PopCount((uint)part) == 1 && kind.HasFlag(part))
                text.Append($"#define {part.ToString().ToUpperInvariant()}\n");
        // Bit i switches keyword i: a mask of 5 defines the first and the third.
        for (var i = 0; i < shader.Source.Keywords.Count; i++)
            if ((keywords & 1u << i) != 0)
                text.Append($"#define {shader.Source.Keywords[i]}\n");
    }

    /// <summary>
    /// A texture also brings a vec4 with `_ST` at its end, which ShaderProgram looks up for the
    /// tiling.
    /// </summary>
    static string Uniform(ShaderValue value) =>
        value.Kind switch
        {
            ShaderValueKind.Array => $"uniform vec4 {value.Name}[{value.Length}];\n",
            ShaderValueKind.Texture => $"uniform sampler2D {value.Name};\nuniform vec4 {value.Name}_ST;\n",
            _ => $"uniform {TypeOf(value)} {value.Name};\n",
        };

    /// <summary>
    /// Vectors and colours are both vec4. Arrays and textures don't get here: Uniform handles them
    /// itself, and ShaderSource refuses them as instance values.
    /// </summary>
    static string TypeOf(ShaderValue value) =>
        value.Kind switch
        {
            ShaderValueKind.Float => "float",
            ShaderValueKind.Matrix => "mat4",
            _ => "vec4",
        };

    /// <summary>
    /// Reads a text embedded in the assembly; a name without a resource gives a null stream, on
    /// which the reader's constructor throws.
    /// </summary>
    static string Part(string name)
    {
        using var stream = typeof(ShaderText).Assembly.GetManifestResourceStream($"glsl/{name}.glsl")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    [GeneratedRegex(@"(\d+)[:(](\d+)")]
    private static partial Regex PlaceInLog();
}
