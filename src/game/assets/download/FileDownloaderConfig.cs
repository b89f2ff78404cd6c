using System.Security.Cryptography.X509Certificates;

namespace Quorix.FileDownload;

/// The settings of one downloader.
public sealed class FileDownloaderConfig
{
    public Func<CachingStrategy> Caching = CachingStrategy.EmbeddedVersionToName;
    public Func<DownloadMethod> Method = DownloadMethod.WebRequestCacheFileDownload;

    /// The folder below the root.
    public string Directory = "caches";
    public string RootDirectory = "";

    /// How many downloads run at once.
    public int Concurrency = 5;
    public int AutoRetry;

    /// Seconds without any progress.
    public float Timeout = 30;
    public bool UseCacheDir;

    /// Can refuse a server that the system trusts.
    public Func<Uri, X509Chain, bool>? CertificateHandler;

    public static FileDownloaderConfig CreateDefault(bool useCacheDir) =>
        new()
        {
            RootDirectory = Path.Combine(useCacheDir ? Device.CacheFolder : Device.DataFolder, "cache"),
            UseCacheDir = useCacheDir,
        };
}
