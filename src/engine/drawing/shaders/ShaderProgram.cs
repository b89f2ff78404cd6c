/*
 * Builds one GL program for a pass, a program kind and a set of keywords, and hands it values
 * before drawing. The constructor compiles and links the text from ShaderText, sets what stays
 * fixed and lists the uniforms that the linked program has. Use goes through that list on each
 * call: it binds textures every time, but sends other values only when the value sets or their
 * versions differ from the last call. SkinPlaces holds the locations for joints and blend shapes,
 * looked up once after linking.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>One compiled variant of a shader's pass, and where it takes its values.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    /// <summary>Texture units beyond those that materials may use.</summary>
    public const int ShadowUnit = 16,
        JointsUnit = 17,
        ShapesUnit = 18,
        NearUnit = 19;

    static readonly NameId MainTexture = "_MainTex";

    readonly uint program;
    /// <summary>
    /// The card's run in which the program was made; once Card.Run has moved on, IsUsable is false
    /// and Dispose leaves the GL name alone.
    /// </summary>
    readonly int run = Card.Run;
    readonly int multipliedPlace;
    /// <summary>
    /// Null until the first main texture is bound, so that the first comparison in Bind differs and
    /// the uniform is sent.
    /// </summary>
    bool? wasMultiplied;
    readonly Uniform[] uniforms;

    /// <summary>What it got last, so that the same values aren't sent again.</summary>
    (ShaderValues? Own, int OwnVersion, ShaderValues? Material, int MaterialVersion, int GlobalVersion) last;

    public bool IsUsable => run == Card.Run;
    public PassLook Look { get; }
    public SkinPlaces Skin { get; }

    /// <summary>
    /// Needs Card.Gl. Throws InvalidDataException with the compiler's or linker's complaint when
    /// the GLSL is bad.
    /// </summary>
    public ShaderProgram(Shader shader, int pass, ProgramKind kind, uint keywords)
    {
        var gl = Card.Gl;
        Look = shader.Source.Passes[pass].Look;
        program = gl.CreateProgram();
        var vertices = Compile(shader, ShaderType.VertexShader, ShaderText.ForVertices(shader, pass, kind, keywords));
        var pixels = Compile(shader, ShaderType.FragmentShader, ShaderText.ForPixels(shader, pass, kind, keywords));
        gl.AttachShader(program, vertices);
        gl.AttachShader(program, pixels);
        gl.LinkProgram(program);
        // The stages are still attached, so GL only marks them here and frees them together with
        // the program.
        gl.DeleteShader(vertices);
        gl.DeleteShader(pixels);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidDataException(ShaderText.Complaint(shader, gl.GetProgramInfoLog(program)));
        // Uniform1 writes to the present program, so this one must be in use before the units
        // below are set. They are program state and need sending just once.
        DrawState.Use(program);
        gl.UniformBlockBinding(program, gl.GetUniformBlockIndex(program, "Eye"), Eye.Binding);
        gl.Uniform1(gl.GetUniformLocation(program, "shadowMap"), ShadowUnit);
        gl.Uniform1(gl.GetUniformLocation(program, "nearMap"), NearUnit);
        gl.Uniform1(gl.GetUniformLocation(program, "jointRows"), JointsUnit);
        gl.Uniform1(gl.GetUniformLocation(program, "shapeMoves"), ShapesUnit);
        Skin = new SkinPlaces(gl, program);
        multipliedPlace = gl.GetUniformLocation(program, "_MainTex_Multiplied");
        uniforms = FindUniforms(shader.Source);
    }

    static uint Compile(Shader shader, ShaderType type, string text)
    {
        var gl = Card.Gl;
        var stage = gl.CreateShader(type);
        gl.ShaderSource(stage, text);
        gl.CompileShader(stage);
        if (gl.GetShader(stage, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidDataException(ShaderText.Complaint(shader, gl.GetShaderInfoLog(stage)));
        return stage;
    }

    /// <summary>
    /// Keeps the values that have a location in the linked program; GL gives -1 for a uniform that
    /// the GLSL never uses. Runs after DrawState.Use, as it also sets the samplers' units.
    /// </summary>
    Uniform[] FindUniforms(ShaderSource source)
    {
        List<Uniform> found = [];
        var unit = 0;
        foreach (var value in source.Values)
        {
            // These come in as vertex attributes, which ShaderText declares, and have no uniform.
            if (value.PerInstance)
                continue;
            var place = Card.Gl.GetUniformLocation(program, value.Name);
            if (place >= 0)
            {
                // Stores the unit before it is raised below. With _MainTex, _Gloss and _Mask in
                // use, the textures get units 0 and 1; _Gloss also holds 1, but for it only the
                // sign matters, in Send.
                found.Add(new Uniform(value.Id, place, value.Kind, value.Length, unit));
                if (value.Kind == ShaderValueKind.Texture)
                    Card.Gl.Uniform1(place, unit++);
            }
            var tiling =
                value.Kind == ShaderValueKind.Texture ? Card.Gl.GetUniformLocation(program, value.Name + "_ST") : -1;
            if (tiling >= 0)
                found.Add(new Uniform(Tiling.Of(value.Name).Id, tiling, ShaderValueKind.Vector, 0, -1));
        }
        return [.. found];
    }

    /// <summary>Makes it the present program with these values: a renderer's own, else its material's, else the global ones, else the shader's defaults.</summary>
    public void Use(ShaderValues? own, ShaderValues material, Shader shader)
    {
        DrawState.Use(program);
        var now = (own, own?.Version ?? 0, material, material.Version, Drawing.Global.Version);
        // Compared before `last` is replaced. The sets compare by reference and the versions catch
        // changes made inside the same set.
        var isSame = now == last;
        last = now;
        foreach (ref readonly var uniform in uniforms.AsSpan())
        {
            // Texture units are shared by all programs, so another may have bound something else
            // since; plain uniforms stay with their program.
            if (uniform.Kind == ShaderValueKind.Texture)
                Bind(uniform, FindTexture(uniform.Name, own, material, shader));
            else if (!isSame)
                Send(uniform, own, material, shader);
        }
    }

    /// <summary>
    /// Also tells the shader whether the main texture already has its alpha multiplied in. With 1,
    /// mainPicture leaves the colour as it is; with 0, a red of 0.8 at alpha 0.5 becomes 0.4.
    /// </summary>
    void Bind(in Uniform uniform, Texture texture)
    {
        DrawState.Bind(uniform.Unit, texture);
        if (multipliedPlace < 0 || uniform.Name != MainTexture.Id || wasMultiplied == texture.IsMultiplied)
            return;
        wasMultiplied = texture.IsMultiplied;
        Card.Gl.Uniform1(multipliedPlace, texture.IsMultiplied ? 1f : 0f);
    }

    /// <summary>
    /// Unlike Find, goes on to the next set when an entry exists but its texture is null, and ends
    /// with plain white, so there is always something to bind.
    /// </summary>
    static Texture FindTexture(int name, ShaderValues? own, ShaderValues material, Shader shader)
    {
        if (own is not null && own.TryFind(name, out var found) && found.Texture is { } ownTexture)
            return ownTexture;
        if (material.TryFind(name, out found) && found.Texture is { } materialTexture)
            return materialTexture;
        if (Drawing.Global.TryFind(name, out found) && found.Texture is { } global)
            return global;
        return shader.Defaults.TryFind(name, out found) && found.Texture is { } start ? start : PlainTextures.White;
    }

    /// <summary>
    /// Goes by the kind that the shader declares, not the kind that was set: a number 2 set for a
    /// vector uniform arrives as 2, 0, 0, 0.
    /// </summary>
    static void Send(in Uniform uniform, ShaderValues? own, ShaderValues material, Shader shader)
    {
        if (!Find(uniform.Name, own, material, shader, out var found))
        {
            // Only tilings have unit -1. One that nobody set becomes 1, 1, 0, 0; any other uniform
            // without a value is left untouched.
            if (uniform.Unit < 0)
                Card.Gl.Uniform4(uniform.Place, 1f, 1f, 0f, 0f);
            return;
        }
        var gl = Card.Gl;
        switch (uniform.Kind)
        {
            case ShaderValueKind.Float:
                gl.Uniform1(uniform.Place, found.Vector.X);
                break;
            // The guard covers both kinds: without vectors nothing is sent. Matrix rows go
            // untransposed and GLSL reads them as columns, which turns the row-vector order of
            // System.Numerics into `matrix * vector`. Of an array, the smaller length counts: 20
            // vectors set for a uniform of 16 send 16, while 4 send 4 and leave the other 12 as
            // they were.
            case ShaderValueKind.Matrix or ShaderValueKind.Array when found.Vectors is not null:
                fixed (Vector4* first = found.Vectors)
                    if (uniform.Kind == ShaderValueKind.Matrix)
                        gl.UniformMatrix4(uniform.Place, 1, false, (float*)first);
                    else
                        gl.Uniform4(uniform.Place, (uint)Math.Min(found.Length, uniform.Length), (float*)first);
                break;
            case ShaderValueKind.Vector or ShaderValueKind.Color:
                gl.Uniform4(uniform.Place, found.Vector.X, found.Vector.Y, found.Vector.Z, found.Vector.W);
                break;
        }
    }

    /// <summary>
    /// The first set that has the name wins, whatever the kind of its entry; false when none has
    /// it. The entry is a copy, but its Vectors is still the set's own array.
    /// </summary>
    public static bool Find(
        int name,
        ShaderValues? own,
        ShaderValues material,
        Shader shader,
        out ShaderValues.Entry found
    )
    {
        found = default;
        return own is not null && own.TryFind(name, out found)
            || material.TryFind(name, out found)
            || Drawing.Global.TryFind(name, out found)
            || shader.Defaults.TryFind(name, out found);
    }

    public void Dispose()
    {
        if (IsUsable && Card.IsThere)
            Card.Gl.DeleteProgram(program);
    }

    /// <summary>`Unit` is -1 for a texture's tiling.</summary>
    readonly record struct Uniform(int Name, int Place, ShaderValueKind Kind, int Length, int Unit);
}

/// <summary>Where a program takes joints and blend shapes.</summary>
internal readonly struct SkinPlaces(GL gl, uint program)
{
    /// <summary>
    /// A location is -1 when the program doesn't use the uniform; GL ignores values sent there.
    /// </summary>
    public readonly int FirstJoint = gl.GetUniformLocation(program, "firstJoint");
    public readonly int ShapeCount = gl.GetUniformLocation(program, "shapeCount");
    public readonly int ShapeSize = gl.GetUniformLocation(program, "shapeSize");
    public readonly int ShapeRows = gl.GetUniformLocation(program, "shapeRows");
    public readonly int ShapeAmounts = gl.GetUniformLocation(program, "shapeAmounts");
}
