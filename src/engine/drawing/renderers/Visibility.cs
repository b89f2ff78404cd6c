namespace Engine;

/// <summary>Tells renderers, after all cameras have drawn, whether one of them saw them.</summary>
internal static class Visibility
{
    public static void Update()
    {
        foreach (var renderer in Running<Renderer>.All)
            renderer.UpdateSeen();
    }
}
