using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// The sun's shadow map once more, small and soft. What lies deeper in the light than its surroundings is near other things: there
/// less light arrives, in the sun too. So things stand on the ground instead of floating, and edges show.
/// </summary>
internal static class Nearness
{
    // the shader `Near` counts on it
    const int Size = 64;

    static Material? material;
    static RenderTexture? soft;
    static uint sampler;

    public static void Draw(RenderTexture shadowMap)
    {
        var gl = Card.Gl;
        if (material is null)
            Start(gl);
        // as plain numbers, not as a comparison
        gl.BindSampler(0, sampler);
        Blit.Copy(shadowMap, soft!, material, 0);
        gl.BindSampler(0, 0);
        DrawState.Activate(ShaderProgram.NearUnit);
        gl.BindTexture(TextureTarget.Texture2D, soft!.NameOnCard());
    }

    static void Start(GL gl)
    {
        material = new Material(Shader.Find("Near"));
        soft = Make();
        sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)GLEnum.Linear);
        gl.SamplerParameter(sampler, SamplerParameterI.MagFilter, (int)GLEnum.Linear);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
    }

    static RenderTexture Make()
    {
        var made = new RenderTexture(Size, Size, TextureFormat.R16F, depth: false) { AssetName = "Near" };
        Card.Gl.BindTexture(TextureTarget.Texture2D, made.NameOnCard());
        // beyond its edge everything is in the open
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToBorder);
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToBorder);
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBorderColor, [8f, 8f, 8f, 8f]);
        DrawState.ForgetTextures();
        return made;
    }

    public static void Stop()
    {
        if (material is null)
            return;
        if (Card.IsThere)
            Card.Gl.DeleteSampler(sampler);
        soft?.Free();
        material = null;
        soft = null;
    }
}
