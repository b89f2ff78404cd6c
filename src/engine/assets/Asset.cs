namespace Engine;

/// <summary>Anything made elsewhere that the game uses: a picture, a mesh, a sound, a record of values. Code frees what it made; what was loaded is shared, and goes with its bundle or `FreeUnused`.</summary>
public abstract class Asset : IDestroyable
{
    static int lastId,
        presentRun;

    readonly int run = presentRun;
    readonly int id = Interlocked.Increment(ref lastId);
    bool isFreed;

    /// <summary>A number that no other asset of this run has had.</summary>
    public int AssetId => id;
    public string AssetName { get; set; } = "";
    public bool IsDestroyed => isFreed;

    /// <summary>Frees it for all who hold it; the next load makes a new one. Doing it twice is harmless.</summary>
    public void Free()
    {
        if (isFreed)
            return;
        isFreed = true;
        GC.SuppressFinalize(this);
        if (run == presentRun)
            FreeContent();
    }

    /// <summary>Nobody holds it any more.</summary>
    ~Asset()
    {
        if (!isFreed && run == presentRun)
            MainThread.Post(Free);
    }

    /// <summary>Makes all assets of this run invalid: their data went with the host's graphics and sound.</summary>
    internal static void EndRun() => presentRun++;

    /// <summary>Prepares the asset, so that the first frame that shows it has nothing left to do. Up to the first `yield` it may run on any thread, each further step on the main thread.</summary>
    internal virtual IEnumerator<Asset?> GetReady()
    {
        yield return this;
    }

    /// <summary>Gives back what it holds outside of the managed heap. Called once.</summary>
    private protected virtual void FreeContent() { }
}
