using System.Collections;
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>Gets one bundle file and loads it, a step in each frame, for one request.</summary>
public abstract class LoadingMethod
{
    BundleRequestInfo m_Info = null!;
    IEnumerator? m_Loading;
    bool isStepping;

    /// <summary>Loads from the file in the download cache.</summary>
    public static LoadingMethodCreator Default => new(_ => new LoadFromFileMethod());

    /// <summary>Where the bundle begins in its file.</summary>
    public ulong Offset { get; private set; }
    public BundleRequestInfo Info => m_Info;
    public virtual bool IsDownloading => false;

    protected uint Crc => m_Info.Crc;
    protected string Path => m_Info.Path;
    protected string Name => m_Info.Name;
    protected string Hash => m_Info.Hash;
    protected Priority Priority => m_Info.Priority;
    protected AssetBundleLoaderImpl Loader => m_Info.Loader;
    protected FileDownloader Downloader => Loader.Downloader;

    public LoadingMethod SetOffset(ulong offset)
    {
        Offset = offset;
        return this;
    }

    public void Start(BundleRequestInfo info)
    {
        m_Info = info;
        m_Loading = LoadingImpl();
        Update();
    }

    /// <summary>Runs a step and returns true once the method has ended. A call inside a step does nothing.</summary>
    public bool Update()
    {
        if (m_Loading is null)
            return true;
        if (isStepping)
            return false;
        isStepping = true;
        try
        {
            if (!m_Loading.MoveNext())
                m_Loading = null;
        }
        finally
        {
            isStepping = false;
        }
        return m_Loading is null;
    }

    /// <summary>Aborts the method; a task runs the steps.</summary>
    public IEnumerator? Abort() => AbortImpl();

    /// <summary>Returns a resource that the bundle needs as long as it is loaded.</summary>
    public virtual IDisposable? GetDisposable() => null;

    protected abstract IEnumerator LoadingImpl();
    protected abstract IEnumerator? AbortImpl();

    protected void TriggerError(AssetBundleLoaderException error) => m_Info.TriggerError(error);

    protected void TriggerSuccess() => m_Info.TriggerSuccess();

    protected void SetBundle(Bundle? bundle) => m_Info.SetBundle(bundle);
}

/// <summary>Makes the load method of each request.</summary>
public sealed class LoadingMethodCreator(Func<string, LoadingMethod> func)
{
    readonly Func<string, LoadingMethod> m_Func = func;
    ulong m_Offset;

    public static LoadingMethodCreator FromLambda(Func<string, LoadingMethod> func) => new(func);

    public LoadingMethodCreator Offset(ulong offset)
    {
        m_Offset = offset;
        return this;
    }

    public LoadingMethod Create(string name) => m_Func(name).SetOffset(m_Offset);
}
