namespace Engine;

/// Anything made elsewhere that the game uses: a picture, a mesh, a sound, a record of values. Code frees what it made; what was loaded is shared, and goes with its bundle or `FreeUnused`.
public abstract class Asset : IDestroyable
{
    static int lastId,
        presentRun;

    readonly int run = presentRun;
    readonly int id = Interlocked.Increment(ref lastId);
    bool isFreed;

    /// A number that no other asset of this run has had.
    public int AssetId => id;
    public string AssetName { get; set; } = "";
    public bool IsDestroyed => isFreed;

    /// Frees it for all who hold it; the next load makes a new one. Doing it twice is harmless.
    public void Free()
    {
        if (isFreed)
            return;
        isFreed = true;
        GC.SuppressFinalize(this);
        if (run == presentRun)
            FreeContent();
    }

    /// Nobody holds it any more.
    ~Asset()
    {
        if (!isFreed && run == presentRun)
            MainThread.Post(Free);
    }

    /// Makes all assets of this run invalid: their data went with the host's graphics and sound.
    internal static void EndRun() => presentRun++;

    /// Does in advance what the first frame that shows the asset would have to do. Part of it runs in this call, on any thread; the rest are steps for the main thread.
    internal virtual IEnumerator<Asset?> GetReady()
    {
        yield return this;
    }

    /// Gives back what it holds outside of the managed heap. Called once.
    private protected virtual void FreeContent() { }
}
