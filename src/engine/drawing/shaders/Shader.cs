namespace Engine;

/// <summary>How surfaces are drawn: GLSL with values that materials set. `ShaderSource` tells how a file is written.</summary>
public sealed class Shader : Asset
{
    static readonly Dictionary<string, Shader> Known = [];

    readonly Dictionary<ulong, ShaderProgram?> programs = [];

    internal Shader(string name, ShaderSource source)
    {
        AssetName = name;
        Source = source;
        foreach (var value in source.Values)
            SetDefault(value);
        InstanceValues = [.. source.Values.Where(value => value.PerInstance).Select(value => value.Id)];
        if (InstanceValues.Length > ShaderText.MostInstanceValues)
            throw new InvalidDataException(
                $"Shaders/{name}.glsl: at most {ShaderText.MostInstanceValues} values can differ by instance"
            );
    }

    /// <summary>Finds a shader by the path of its file below `Shaders`, without ending. An unknown name is an error.</summary>
    public static Shader Find(string name)
    {
        if (Known.TryGetValue(name, out var known) && !known.IsDestroyed)
            return known;
        var found = BuiltIn.Load<Shader>("Shaders/" + name)
            ?? StandardShaders.Load(name)
            ?? throw new FileNotFoundException($"there is no shader {name}");
        return Known[name] = found;
    }

    internal ShaderSource Source { get; }
    internal ShaderValues Defaults { get; } = new();

    /// <summary>Names of the values that travel with each drawn thing.</summary>
    internal int[] InstanceValues { get; }

    internal bool HasOnlyInstanceValues(ShaderValues values)
    {
        foreach (ref readonly var entry in values.Entries)
            if (Array.IndexOf(InstanceValues, entry.Name) < 0)
                return false;
        return true;
    }

    /// <summary>-1 when it has no such keyword.</summary>
    internal int KeywordIndex(string name)
    {
        for (var i = 0; i < Source.Keywords.Count; i++)
            if (Source.Keywords[i] == name)
                return i;
        return -1;
    }

    internal bool Knows(NameId name) => KindOf(name) is not null;

    internal ShaderValueKind? KindOf(NameId name)
    {
        foreach (var value in Source.Values)
            if (value.Id == name.Id)
                return value.Kind;
        return null;
    }

    /// <summary>Compiled on first use. Null when the GLSL has faults; they are logged once.</summary>
    internal ShaderProgram? Program(int pass, ProgramKind kind, uint keywords)
    {
        if (!Source.Passes[pass].SeesWorld)
            kind &= ~ProgramKind.World;
        var key = keywords | (ulong)pass << 32 | (ulong)kind << 40;
        if (programs.TryGetValue(key, out var program) && program is not { IsUsable: false })
            return program;
        try
        {
            program = new ShaderProgram(this, pass, kind, keywords);
        }
        catch (InvalidDataException error)
        {
            program = null;
            EngineLog.Write(LogKind.Error, error.Message, about: this);
        }
        return programs[key] = program;
    }

    internal static void ForgetAll() => Known.Clear();

    private protected override void FreeContent()
    {
        foreach (var program in programs.Values)
            program?.Dispose();
        programs.Clear();
    }

    void SetDefault(ShaderValue value)
    {
        switch (value.Kind)
        {
            case ShaderValueKind.Texture:
                Defaults.SetTexture(value.Name, value.StartTexture);
                break;
            case ShaderValueKind.Color:
                Defaults.Set(value.Name, value.StartColor);
                break;
            case ShaderValueKind.Float or ShaderValueKind.Vector:
                Defaults.Set(value.Name, value.Start);
                break;
        }
    }
}

/// <summary>
/// What a program gets besides the pass itself: joints and blend shapes, depth alone for the sun's shadow, or the light and air of the camera's picture.
/// A branch that isn't taken costs as much as one that is where there is no graphics card, so each of these is a program of its own.
/// </summary>
[Flags]
internal enum ProgramKind : byte
{
    Plain = 0,
    Skinned = 1,
    Shadow = 2,
    Shaded = 4,
    Lamps = 8,
    Fog = 16,
    Bright = 32,
    Pool = 64,
    Soft = 128,
    World = Shaded | Lamps | Fog | Bright | Pool | Soft,
}
