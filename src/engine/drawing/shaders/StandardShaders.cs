namespace Engine;

/// <summary>The shaders that the engine brings along, for sprites, canvases, particles and plain meshes. Files in the content go before them.</summary>
internal static class StandardShaders
{
    public static Shader? Load(string name)
    {
        using var stream = typeof(StandardShaders).Assembly.GetManifestResourceStream($"Shaders/{name}.glsl");
        if (stream is null)
            return null;
        using var reader = new StreamReader(stream);
        return Read(name, reader.ReadToEnd());
    }

    public static Shader Read(string name, string text) => new(name, new ShaderSource($"Shaders/{name}.glsl", text));
}
