namespace Rendering;

/// <summary>The buffer that a camera needs. Cameras share buffers of the same name.</summary>
public sealed record BufferParam(
    string BaseName,
    Camera Camera,
    Resolution Size,
    bool Depth,
    bool IsNeedDepthBuffer,
    int AaLevel,
    TextureFormat Format
)
{
    public string Name { get; } = $"{BaseName}(res:{Size} aa:{AaLevel})";
}

/// <summary>A picture that cameras of the same name share. Its depth can be read while somebody needs it.</summary>
public sealed class RenderBufferObject(BufferParam param)
{
    readonly List<Camera> m_OwnerList = [];
    readonly List<Camera> m_DepthBufferOwnerList = [];

    public string Name => param.Name;
    public RenderTexture Color { get; } =
        new(param.Size.Width, param.Size.Height, param.Format, param.Depth, param.AaLevel) { AssetName = param.Name };
    public RenderTexture? Depth { get; private set; }
    public IReadOnlyList<Camera> OwnerList => m_OwnerList;
    public bool IsDestroyed => Color.IsDestroyed;

    /// <summary>Raised when a camera or the depth picture is added or removed.</summary>
    public event Action? Changed;

    public void AddRef(Camera camera, bool needsDepth)
    {
        m_OwnerList.Add(camera);
        UpdateDepthBuffer(camera, needsDepth);
    }

    /// <summary>Removes a camera. The last one frees the pictures.</summary>
    public void Release(Camera camera)
    {
        m_OwnerList.Remove(camera);
        UpdateDepthBuffer(camera, false);
        if (m_OwnerList.Count == 0)
            Color.Free();
    }

    void UpdateDepthBuffer(Camera camera, bool needsDepth)
    {
        if (!needsDepth)
            m_DepthBufferOwnerList.Remove(camera);
        else if (!m_DepthBufferOwnerList.Contains(camera))
            m_DepthBufferOwnerList.Add(camera);
        if (m_DepthBufferOwnerList.Count == 0)
        {
            Depth?.Free();
            Depth = null;
        }
        else
            Depth ??= new RenderTexture(param.Size.Width, param.Size.Height, TextureFormat.Depth)
            {
                AssetName = "Depth " + Name,
            };
        Changed?.Invoke();
    }
}

/// <summary>The pictures in use, by their names.</summary>
public static class RenderBufferPool
{
    static readonly Dictionary<string, RenderBufferObject> m_Cached = [];

    public static RenderBufferObject Rent(BufferParam param)
    {
        if (!m_Cached.TryGetValue(param.Name, out var buffer) || buffer.IsDestroyed)
            m_Cached[param.Name] = buffer = new RenderBufferObject(param);
        buffer.AddRef(param.Camera, param.IsNeedDepthBuffer);
        buffer.Color.Clear(Engine.Color.Black);
        return buffer;
    }

    public static void Return(Camera camera, RenderBufferObject? buffer)
    {
        if (buffer is null)
            return;
        buffer.Release(camera);
        if (buffer.IsDestroyed && m_Cached.GetValueOrDefault(buffer.Name) == buffer)
            m_Cached.Remove(buffer.Name);
    }
}
