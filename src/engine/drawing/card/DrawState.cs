/*
 * Mirrors the program, the textures and the look that were last set on the card, and skips calls
 * that would change nothing. `Use`, `Bind` and `Apply` compare with this memory before they call
 * GL. It holds only while all changes go through here; code that changes the state directly must
 * call `Reset` or `ForgetTextures` afterwards, or later calls are skipped wrongly.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Remembers the card's state, so that nothing is set twice.</summary>
internal static class DrawState
{
    /// <summary>
    /// The texture name last bound to each unit; 0 after forgetting, which matches no generated
    /// name. Units run from 0 to 15.
    /// </summary>
    static readonly uint[] Textures = new uint[16];
    static uint program;
    static PassLook look;
    static bool isSolid,
        isMirrored,
        isKnown;
    static int activeUnit;

    public static void Reset()
    {
        program = 0;
        // No unit has this number, so the next `Activate` surely reaches the card.
        activeUnit = -1;
        isKnown = false;
        ForgetTextures();
    }

    public static void Use(uint wanted)
    {
        if (program == wanted)
            return;
        program = wanted;
        Card.Gl.UseProgram(wanted);
    }

    public static void Bind(int unit, Texture texture)
    {
        var name = texture.NameOnCard();
        if (Textures[unit] == name)
            return;
        // `BindTexture` works on the active unit, so the unit must be chosen first.
        Activate(unit);
        Card.Gl.BindTexture(TextureTarget.Texture2D, name);
        Textures[unit] = name;
    }

    public static void Activate(int unit)
    {
        if (activeUnit == unit)
            return;
        activeUnit = unit;
        Card.Gl.ActiveTexture(TextureUnit.Texture0 + unit);
    }

    /// <summary>Call it when something has bound a texture by itself.</summary>
    public static void ForgetTextures() => Array.Clear(Textures);

    /// <summary>Front faces turn clockwise; on mirrored things the other way.</summary>
    public static void Apply(in PassLook wanted, bool solid, bool mirrored)
    {
        // `isKnown` guards the remembered look: while it is false, even an equal look is sent
        // again.
        if (isKnown && wanted == look && solid == isSolid && mirrored == isMirrored)
            return;
        look = wanted;
        isSolid = solid;
        isMirrored = mirrored;
        isKnown = true;
        var gl = Card.Gl;
        // A look without its own blend follows `solid`: solid things overwrite, others blend by
        // alpha.
        Blend(gl, wanted.Blend ?? (solid ? BlendKind.None : BlendKind.Alpha));
        Switch(gl, EnableCap.CullFace, wanted.Cull != CullKind.None);
        gl.CullFace(wanted.Cull == CullKind.Front ? TriangleFace.Front : TriangleFace.Back);
        // Mirroring reverses the order in which corners turn, so the front must be swapped or
        // culling would remove the wrong side.
        gl.FrontFace(mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        // Stays on even for `DepthTest.Nothing`, because GL writes no depth while the test is off;
        // `Always` lets each pixel pass instead.
        Switch(gl, EnableCap.DepthTest, true);
        gl.DepthFunc(
            wanted.Test switch
            {
                DepthTest.Depth => DepthFunction.Lequal,
                DepthTest.Nearer => DepthFunction.Less,
                _ => DepthFunction.Always,
            }
        );
        gl.DepthMask(wanted.WritesDepth ?? solid);
    }

    /// <summary>Call it before clearing, which obeys the masks too.</summary>
    public static void WriteAll()
    {
        Card.Gl.DepthMask(true);
        // The mask was changed behind the remembered look, so the next `Apply` must set everything
        // again.
        isKnown = false;
    }

    static void Blend(GL gl, BlendKind kind)
    {
        Switch(gl, EnableCap.Blend, kind != BlendKind.None);
        switch (kind)
        {
            case BlendKind.Alpha:
                // Alpha has its own factors so that coverage adds up: 0.5 over 0.5 gives 0.5 + 0.5
                // * 0.5 = 0.75.
                gl.BlendFuncSeparate(
                    BlendingFactor.SrcAlpha,
                    BlendingFactor.OneMinusSrcAlpha,
                    BlendingFactor.One,
                    BlendingFactor.OneMinusSrcAlpha
                );
                break;
            case BlendKind.Add:
                // Zero and One for alpha leave the target's alpha as it was; `Multiply` does the
                // same.
                gl.BlendFuncSeparate(
                    BlendingFactor.SrcAlpha,
                    BlendingFactor.One,
                    BlendingFactor.Zero,
                    BlendingFactor.One
                );
                break;
            case BlendKind.Multiply:
                gl.BlendFuncSeparate(
                    BlendingFactor.DstColor,
                    BlendingFactor.Zero,
                    BlendingFactor.Zero,
                    BlendingFactor.One
                );
                break;
            case BlendKind.Premultiplied:
                // The colour already contains its alpha, so it is added unscaled.
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                break;
        }
    }

    static void Switch(GL gl, EnableCap what, bool on)
    {
        if (on)
            gl.Enable(what);
        else
            gl.Disable(what);
    }
}
