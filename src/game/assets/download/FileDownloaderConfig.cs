using System.Security.Cryptography.X509Certificates;

namespace Quorix.FileDownload;

/// <summary>The settings of one downloader.</summary>
public sealed class FileDownloaderConfig
{
    public Func<CachingStrategy> Caching = CachingStrategy.EmbeddedVersionToName;
    public Func<DownloadMethod> Method = DownloadMethod.WebRequestCacheFileDownload;

    /// <summary>The folder below the root.</summary>
    public string Directory = "caches";
    public string RootDirectory = "";

    /// <summary>How many downloads run at once.</summary>
    public int Concurrency = UsualConcurrency;
    public static int UsualConcurrency { get; set; } = 5;
    public int AutoRetry;

    /// <summary>Seconds without any progress.</summary>
    public float Timeout = 30;
    public bool UseCacheDir;

    /// <summary>Can refuse a server that the system trusts.</summary>
    public Func<Uri, X509Chain, bool>? CertificateHandler;

    public static FileDownloaderConfig CreateDefault(bool useCacheDir) =>
        new()
        {
            RootDirectory = Path.Combine(useCacheDir ? Device.CacheFolder : Device.DataFolder, "cache"),
            UseCacheDir = useCacheDir,
        };
}
