namespace Engine;

/// <summary>Tells renderers, after all cameras have drawn, whether one of them saw them.</summary>
internal static class Visibility
{
    static readonly List<Renderer> Changed = [];

    public static void Update()
    {
        foreach (var renderer in Running<Renderer>.All)
            if (renderer.UpdateSeen())
                Changed.Add(renderer);
        foreach (var renderer in Changed)
            renderer.TellSeen();
        Changed.Clear();
    }
}
