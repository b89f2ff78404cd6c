namespace Engine;

/// <summary>All running cameras, lowest `Depth` first; of the same depth, those that draw into textures, then the older ones.</summary>
internal static class CameraOrder
{
    static readonly List<Camera> Cameras = [];
    static readonly Comparison<Camera> ByDepth = static (a, b) =>
        a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth)
        : a.Target is null != b.Target is null ? (a.Target is null).CompareTo(b.Target is null)
        : a.CreationOrder.CompareTo(b.CreationOrder);

    public static void Draw()
    {
        Cameras.Clear();
        foreach (var camera in Camera.All)
            Cameras.Add(camera);
        Cameras.Sort(ByDepth);
        foreach (var camera in Cameras)
            if (camera.Active)
                Guard(camera);
        Cameras.Clear();
    }

    /// <summary>An error in one camera's picture leaves the others alone.</summary>
    static void Guard(Camera camera)
    {
        try
        {
            camera.Draw();
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Exception, $"the picture of {camera.Object.Path}", error, camera);
        }
    }
}
