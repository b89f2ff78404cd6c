/*
 * Steers OpenGL's framebuffers: what is drawn into, how it is cleared, and how pictures are copied
 * on. `Start` makes three framebuffers; `Use` then binds `drawing` and hangs the wanted textures
 * on it, and `Limit` and `Clear` work on that target. `Resolve`, `ResolveDepth` and `Copy` borrow
 * `reading` as the source of a blit and bind `drawing` again at the end, so drawing goes on where
 * it was. `ToWindow` ends a picture: it leaves the window bound and `Present` null, so `Use` has
 * to come before the next `Limit`.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Sets what is drawn into. One framebuffer serves all textures: each is attached to it when something draws into it.</summary>
internal static class Targets
{
    /// <summary>The colour of a wide window on both sides of the picture.</summary>
    static readonly Color Beside = new(.11f, .1f, .2f);

    /// <summary>
    /// A blit needs a source and a destination. With `reading` and `resolving` for these, the
    /// attachments of `drawing` stay untouched and `hung` stays true.
    /// </summary>
    static CardName? drawing,
        reading,
        resolving;
    /// <summary>
    /// The names now attached to `drawing`, 0 for none. `Hang` compares with them to spare calls,
    /// so whatever changes those attachments must keep this in step.
    /// </summary>
    static (uint Texture, uint Buffer, uint DepthTexture, uint DepthBuffer) hung;

    public static RenderTexture? Present { get; private set; }

    public static void Start()
    {
        drawing = Card.Make(CardThing.FrameBuffer);
        reading = Card.Make(CardThing.FrameBuffer);
        resolving = Card.Make(CardThing.FrameBuffer);
        // New framebuffers have nothing attached. Names kept from an earlier start could equal new
        // ones, and `Hang` would then skip the attaching.
        hung = default;
        Present = null;
    }

    public static void Stop()
    {
        drawing?.Dispose();
        reading?.Dispose();
        resolving?.Dispose();
        Present = null;
    }

    /// <summary>Draws into this texture from now on; the viewport is all of it. `depth` serves in place of the texture's own depth.</summary>
    public static void Use(RenderTexture color, RenderTexture? depth = null)
    {
        var gl = Card.Gl;
        var depthAlone = color.Format == TextureFormat.Depth;
        var (texture, buffer) = depthAlone ? (0, 0) : color.ColorForDrawing();
        var depthTexture =
            depthAlone ? color.ColorForDrawing().Texture
            : depth?.Format == TextureFormat.Depth ? depth.ColorForDrawing().Texture
            : 0;
        // A depth texture goes before a depth buffer, and only one of them is hung. With an
        // ordinary `color` and no `depth`, `depthTexture` is 0 and the buffer comes from `color`
        // itself.
        var depthBuffer = depthTexture != 0 ? 0 : (depth ?? color).DepthForDrawing();
        // Bound even when nothing new is hung, because `ToWindow` leaves the window bound; and
        // before `Hang`, which attaches to whatever is bound.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawing!.Name);
        Hang((texture, buffer, depthTexture, depthBuffer));
        gl.Viewport(0, 0, (uint)color.Width, (uint)color.Height);
        Present = color;
    }

    static void Hang((uint Texture, uint Buffer, uint DepthTexture, uint DepthBuffer) wanted)
    {
        if (hung == wanted)
            return;
        hung = wanted;
        var gl = Card.Gl;
        const FramebufferTarget Target = FramebufferTarget.Framebuffer;
        if (wanted.Buffer != 0)
            gl.FramebufferRenderbuffer(
                Target,
                FramebufferAttachment.ColorAttachment0,
                RenderbufferTarget.Renderbuffer,
                wanted.Buffer
            );
        else
            gl.FramebufferTexture2D(
                Target,
                FramebufferAttachment.ColorAttachment0,
                TextureTarget.Texture2D,
                wanted.Texture,
                0
            );
        if (wanted.DepthTexture != 0)
            gl.FramebufferTexture2D(
                Target,
                FramebufferAttachment.DepthStencilAttachment,
                TextureTarget.Texture2D,
                wanted.DepthTexture,
                0
            );
        else
            gl.FramebufferRenderbuffer(
                Target,
                FramebufferAttachment.DepthStencilAttachment,
                RenderbufferTarget.Renderbuffer,
                wanted.DepthBuffer
            );
        // Without a colour attachment the draw buffer has to be None, or OpenGL 3.3 takes the
        // framebuffer for incomplete. The setting belongs to the framebuffer, so it is made anew
        // whenever the attachments change.
        gl.DrawBuffer(wanted is { Texture: 0, Buffer: 0 } ? DrawBufferMode.None : DrawBufferMode.ColorAttachment0);
    }

    /// <summary>Forgets which textures are attached to the framebuffer, since the card may give a deleted texture's name to a new one.</summary>
    public static void ForgetHung() => hung = (uint.MaxValue, 0, 0, 0);

    /// <summary>Drawing keeps to a part of the target, 0 to 1.</summary>
    public static void Limit(Rect part)
    {
        var (x, y, width, height) = Pixels(part);
        Card.Gl.Viewport(x, y, width, height);
    }

    static (int X, int Y, uint Width, uint Height) Pixels(Rect part)
    {
        var target = Present!;
        // Both edges are rounded and the size is their difference, so that parts sharing an edge
        // neither overlap nor leave a gap. At a width of 101, a part from 0 to .5 starts at 0 and
        // is 51 wide, and one from .5 to 1 starts at 51 and is 50 wide.
        int left = (int)(part.X * target.Width + .5f),
            low = (int)(part.Y * target.Height + .5f);
        return (
            left,
            low,
            (uint)((int)(part.Right * target.Width + .5f) - left),
            (uint)((int)(part.Top * target.Height + .5f) - low)
        );
    }

    public static void Clear(Color color, bool colorToo, bool depthToo, Rect part)
    {
        if (part is { X: <= 0, Y: <= 0, Right: >= 1, Top: >= 1 })
        {
            Clear(color, colorToo, depthToo);
            return;
        }
        var (x, y, width, height) = Pixels(part);
        Card.Gl.Enable(EnableCap.ScissorTest);
        // glClear heeds the scissor but not the viewport, so `Limit` alone wouldn't hold it back.
        Card.Gl.Scissor(x, y, width, height);
        Clear(color, colorToo, depthToo);
        Card.Gl.Disable(EnableCap.ScissorTest);
    }

    public static void Clear(Color color, bool colorToo, bool depthToo)
    {
        // glClear obeys the write masks for colour, depth and stencil, which an earlier draw may
        // have left closed.
        DrawState.WriteAll();
        ClearBufferMask what = 0;
        if (colorToo)
        {
            Card.Gl.ClearColor(color.R, color.G, color.B, color.A);
            what = ClearBufferMask.ColorBufferBit;
        }
        if (depthToo)
            what |= ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        Card.Gl.Clear(what);
    }

    /// <summary>Resolves a buffer with several samples into a texture. The target of drawing stays the same.</summary>
    public static void Resolve(uint many, uint texture, int width, int height)
    {
        // A blit from several samples to one merges the samples of each pixel. OpenGL demands
        // equal sizes for that, hence one width and height for both sides.
        var gl = Card.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, reading!.Name);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.ReadFramebuffer,
            FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer,
            many
        );
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, resolving!.Name);
        gl.FramebufferTexture2D(
            FramebufferTarget.DrawFramebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            texture,
            0
        );
        gl.BlitFramebuffer(
            0,
            0,
            width,
            height,
            0,
            0,
            width,
            height,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
        // Binds the read and the draw side at once, so that drawing goes on in the target set by
        // `Use`.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawing!.Name);
    }

    /// <summary>The same for depth. Only depth is copied, but the colours have to be attached too.</summary>
    public static void ResolveDepth(
        (uint Color, uint Depth) many,
        (uint Color, uint Depth) textures,
        int width,
        int height
    )
    {
        var gl = Card.Gl;
        const FramebufferTarget From = FramebufferTarget.ReadFramebuffer,
            To = FramebufferTarget.DrawFramebuffer;
        gl.BindFramebuffer(From, reading!.Name);
        gl.FramebufferRenderbuffer(
            From,
            FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer,
            many.Color
        );
        gl.FramebufferRenderbuffer(
            From,
            FramebufferAttachment.DepthStencilAttachment,
            RenderbufferTarget.Renderbuffer,
            many.Depth
        );
        gl.BindFramebuffer(To, resolving!.Name);
        gl.FramebufferTexture2D(To, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, textures.Color, 0);
        gl.FramebufferTexture2D(
            To,
            FramebufferAttachment.DepthStencilAttachment,
            TextureTarget.Texture2D,
            textures.Depth,
            0
        );
        gl.BlitFramebuffer(
            0,
            0,
            width,
            height,
            0,
            0,
            width,
            height,
            ClearBufferMask.DepthBufferBit,
            BlitFramebufferFilter.Nearest
        );
        // Both framebuffers keep their attachments between calls, and `Resolve` and `ReadFrom` set
        // only the colour. A depth buffer of several samples left beside a colour texture of one
        // would make `reading` incomplete.
        gl.FramebufferRenderbuffer(
            From,
            FramebufferAttachment.DepthStencilAttachment,
            RenderbufferTarget.Renderbuffer,
            0
        );
        gl.FramebufferTexture2D(To, FramebufferAttachment.DepthStencilAttachment, TextureTarget.Texture2D, 0, 0);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawing!.Name);
    }

    /// <summary>Copies a texture of the same size and format into the present target. In software that costs half as much as with a shader.</summary>
    public static void Copy(Texture from)
    {
        // This leaves `drawing` bound on the draw side, so the blit lands in what `Use` last hung
        // there.
        ReadFrom(from);
        var (width, height) = (from.Width, from.Height);
        Card.Gl.BlitFramebuffer(
            0,
            0,
            width,
            height,
            0,
            0,
            width,
            height,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
        Card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawing!.Name);
    }

    static void ReadFrom(Texture picture)
    {
        // first, since it may copy several samples into one
        var name = picture.NameOnCard();
        Card.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, reading!.Name);
        Card.Gl.FramebufferTexture2D(
            FramebufferTarget.ReadFramebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            name,
            0
        );
    }

    /// <summary>Copies the picture into the window, from top to bottom; what lies beside it stays dark.</summary>
    public static void ToWindow(RenderTexture picture, int left, int width, int height)
    {
        var gl = Card.Gl;
        ReadFrom(picture);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        // A `left` above 0 means strips beside the picture. The whole window is cleared, and the
        // blit then covers the middle.
        if (left > 0)
        {
            gl.ClearColor(Beside.R, Beside.G, Beside.B, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        // At equal size each pixel is copied as it is; otherwise linear filtering smooths the
        // scaling.
        var isSameSize = picture.Width == width && picture.Height == height;
        gl.BlitFramebuffer(
            0,
            0,
            picture.Width,
            picture.Height,
            left,
            0,
            left + width,
            height,
            ClearBufferMask.ColorBufferBit,
            isSameSize ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear
        );
        Present = null;
    }
}
