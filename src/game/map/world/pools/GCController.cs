using System.Collections;

namespace Brevant;

/// <summary>Frees unused assets and memory after a change of scenery.</summary>
public class GCController : Component
{
    /// <summary>`isNoGC2` leaves out the second garbage collection, which frees what the released assets still held.</summary>
    public void UnloadAssets(Action? onComplete = null, bool isNoGC2 = false) => Run(Unload(onComplete, isNoGC2));

    static IEnumerator Unload(Action? onComplete, bool isNoGC2)
    {
        // the engine collects on a thread of its own before it frees assets
        yield return BuiltIn.FreeUnused();
        if (!isNoGC2)
        {
            GC.Collect(2, GCCollectionMode.Optimized, blocking: false);
            yield return null;
        }
        onComplete?.Invoke();
    }
}
