/*
 * Connects one camera to a pooled picture, shared by cameras with the same buffer name, size and
 * sample count, and keeps the draw commands that bring it to the screen. UpdateFrameBuffer rents
 * the picture when the wanted settings differ, CreateImageEffectBuffer adds a second one for
 * effects, and Reset gives both back. These changes lead to UpdateCommand, which rebuilds the
 * commands from the current state. The buffer's Changed event calls it too, because another camera
 * joining or leaving can change who is last.
 */
namespace Rendering;

/// <summary>One camera's way to the screen: it draws into a shared picture, and the last camera of that picture shows it.</summary>
public sealed class RenderingContext(Camera m_MainCamera)
{
    static readonly NameId DepthBuffer = "_DepthBuffer";

    readonly DrawCommands m_Command = new("Blit");
    readonly DrawCommands m_SetDepthCommand = new("Set Depth Texture");
    RenderBufferObject? m_BufferObject;
    RenderBufferObject? m_ImageEffectBuffer;
    Material? m_FinalPassMaterial;
    (string Name, Resolution Size, TextureFormat Format, bool HasDepth, bool CanShow, int Samples) m_Latest;

    public RenderTexture? FrameBuffer => m_BufferObject?.Color;
    public RenderTexture? ImageEffectBuffer => m_ImageEffectBuffer?.Color;
    public bool HasDepthBuffer => m_Latest.HasDepth;

    /// <summary>Smooths a small picture when the screen shows it.</summary>
    public bool IsEnableUpsamplingFilter
    {
        get;
        set
        {
            field = value;
            UpdateCommand();
        }
    }

    /// <summary>Without a size the camera draws straight to the screen. Does nothing when nothing changed.</summary>
    public void UpdateFrameBuffer(
        string bufferName,
        Resolution resolution,
        TextureFormat format,
        bool isNeedDepthBuffer,
        bool canBlitBackBuffer,
        bool allowMSAA
    )
    {
        if (resolution.IsEmpty)
        {
            Reset();
            return;
        }
        var wanted = (
            bufferName,
            resolution,
            format,
            isNeedDepthBuffer,
            canBlitBackBuffer,
            allowMSAA ? Drawing.Samples : 1
        );
        if (m_BufferObject is not null && wanted == m_Latest)
            return;
        // An effect buffer fits the old size and format, so it is made again below, once m_Latest
        // holds the new ones.
        var hadEffects = m_ImageEffectBuffer is not null;
        DestroyBuffer();
        m_Latest = wanted;
        m_BufferObject = RenderBufferPool.Rent(
            new BufferParam(bufferName, m_MainCamera, resolution, true, isNeedDepthBuffer, m_Latest.Samples, format)
        );
        // Rent has already raised Changed by now, so this context misses its own arrival and calls
        // UpdateCommand itself below.
        m_BufferObject.Changed += UpdateCommand;
        if (hadEffects)
            CreateImageEffectBuffer();
        UpdateCommand();
    }

    /// <summary>Makes the buffer for the picture after the effects.</summary>
    public void CreateImageEffectBuffer()
    {
        DestroyImageEffectBuffer();
        if (m_BufferObject is null)
            return;
        m_ImageEffectBuffer = RenderBufferPool.Rent(
            new BufferParam(
                m_Latest.Name + "_ImageEffect",
                m_MainCamera,
                m_Latest.Size,
                false,
                false,
                1,
                m_Latest.Format
            )
        );
        UpdateCommand();
    }

    public void DestroyImageEffectBuffer()
    {
        RenderBufferPool.Return(m_MainCamera, m_ImageEffectBuffer);
        m_ImageEffectBuffer = null;
        UpdateCommand();
    }

    public void Reset()
    {
        // The frame buffer goes first: DestroyImageEffectBuffer then calls UpdateCommand, which
        // finds no buffer and only takes the old commands off the camera.
        DestroyBuffer();
        DestroyImageEffectBuffer();
        m_FinalPassMaterial?.Free();
        m_FinalPassMaterial = null;
    }

    void DestroyBuffer()
    {
        var buffer = m_BufferObject;
        m_BufferObject = null;
        m_Latest = default;
        if (buffer is null)
            return;
        // Returning the buffer raises Changed, which should now reach only the other cameras'
        // contexts.
        buffer.Changed -= UpdateCommand;
        // The camera lets go of the textures first, as returning the last share frees them.
        m_MainCamera.Target = m_MainCamera.DepthTarget = null;
        RenderBufferPool.Return(m_MainCamera, buffer);
    }

    void UpdateCommand()
    {
        // Taken off before the rebuild, so that a command isn't attached twice.
        m_MainCamera.Remove(CameraMoment.AfterAll, m_Command);
        m_MainCamera.Remove(CameraMoment.AfterSolid, m_SetDepthCommand);
        m_Command.Reset();
        m_SetDepthCommand.Reset();
        if (m_BufferObject is null)
            return;
        var color = m_BufferObject.Color;
        m_MainCamera.Target = color;
        // Cameras draw into depth that can be read, unless it has several samples.
        m_MainCamera.DepthTarget = color.Samples == 1 ? m_BufferObject.Depth : null;
        if (m_BufferObject.Depth is { } depth)
        {
            // With one sample the camera has already drawn into this depth; with several it must
            // be copied there before it is read.
            if (color.Samples > 1)
                m_SetDepthCommand.CopyDepth(color, depth);
            m_SetDepthCommand.SetGlobal(DepthBuffer.Text!, depth);
            m_MainCamera.Add(CameraMoment.AfterSolid, m_SetDepthCommand);
        }

        var picture = m_ImageEffectBuffer?.Color ?? color;
        // Take two cameras sharing a picture, with Depth 0 and 1, both allowed to show it. The
        // second does. The first shows nothing, but if it has an effect picture, it copies that
        // back so the second draws on top of the effects.
        if (m_Latest.CanShow && IsLast())
            Show(picture);
        else if (picture != color)
            m_Command.Copy(picture, color);
        else
            return;
        m_MainCamera.Add(CameraMoment.AfterAll, m_Command);
    }

    void Show(RenderTexture picture)
    {
        // Made at the first need and kept until Reset frees it.
        if (IsEnableUpsamplingFilter)
            m_FinalPassMaterial ??= new Material(Shader.Find("Hidden/PostProcess/FinalPass"));
        m_Command.Copy(picture, null, IsEnableUpsamplingFilter ? m_FinalPassMaterial : null);
    }

    /// <summary>True when no other camera draws into the same picture later.</summary>
    bool IsLast()
    {
        // Destroyed cameras are passed over, and an equal Depth doesn't count as later.
        foreach (var owner in m_BufferObject!.OwnerList)
            if (owner.Exists() && owner.Depth > m_MainCamera.Depth)
                return false;
        return true;
    }
}
