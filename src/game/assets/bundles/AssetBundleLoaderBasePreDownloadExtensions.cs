/*
 * Works out which bundles are missing from the cache and requests them straight from the loader's
 * downloader. Names are expanded with their dependencies, stripped of cached ones, and then either
 * summed by size or downloaded under one `PreDownloadContext`. That context follows each file by
 * its index and ends with the first error or the last success.
 */
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>Fetches bundles and all that they need into the download cache, past the loading queue. Nothing is loaded.</summary>
public static class AssetBundleLoaderBasePreDownloadExtensions
{
    /// <summary>Returns the number of bytes to download.</summary>
    public static long GetPreDownloadSize(this AssetBundleLoaderImpl loader, IEnumerable<string> assetBundleNames) =>
        loader
            .RemoveCached(loader.ExpandBundles(assetBundleNames))
            .Sum(name => (long)Manifest(loader).GetAssetBundleSize(name));

    public static PreDownloadContext PreDownload(
        this AssetBundleLoaderImpl loader,
        IEnumerable<string> assetBundleNames,
        Priority priority
    )
    {
        // Without a manifest there is nothing to compare or fetch, so the caller gets a context
        // with one item of size 1, already complete and successful.
        if (!loader.Environment.RequireManifest())
        {
            var nothing = new PreDownloadContext([1]);
            nothing.Complete(0);
            nothing.Success(true);
            return nothing;
        }
        var manifest = Manifest(loader);
        // The array fixes the order: a bundle's index here is also its index among the sizes in
        // the context.
        string[] names = [.. loader.RemoveCached(loader.ExpandBundles(assetBundleNames))];
        var context = new PreDownloadContext(Array.ConvertAll(names, manifest.GetAssetBundleSize));
        // The loop below won't run for an empty list, so nothing else would complete the context.
        if (names.Length == 0)
            context.Success(true);
        // Shared by all the callbacks. With three bundles it falls from 3 to 0, and only the third
        // success completes the context.
        var left = names.Length;
        for (var i = 0; i < names.Length; i++)
        {
            // The callbacks run later and would share the loop's `i`, which ends at
            // `names.Length`; each needs a copy of its own.
            var index = i;
            var version = manifest.GetAssetBundleVersion(names[i]);
            var request = loader.Downloader.Request(
                loader.CreateUrl(names[i], version),
                names[i],
                version,
                (int)priority,
                false
            );
            context.Request(index, request);
            request.Progress += progress => context.Progress(index, progress);
            request.Observe(
                (_, error) =>
                {
                    // After one bundle's error has ended the context, results of the others no
                    // longer count.
                    if (context.Completed)
                        return;
                    if (error is not null)
                    {
                        context.Error(error);
                        return;
                    }
                    context.Complete(index);
                    if (--left == 0)
                        context.Success(true);
                }
            );
        }
        return context;
    }

    /// <summary>Returns the bundles, then their dependencies, each once.</summary>
    public static IReadOnlyCollection<string> ExpandBundles(
        this AssetBundleLoaderImpl loader,
        IEnumerable<string> names
    )
    {
        string[] given = [.. names];
        return [.. given.Concat(given.SelectMany(Manifest(loader).GetAllDependencies)).Distinct()];
    }

    /// <summary>
    /// Evaluated lazily: the cache is asked again at each enumeration.
    /// </summary>
    public static IEnumerable<string> RemoveCached(this AssetBundleLoaderImpl loader, IEnumerable<string> names) =>
        names.Where(name => !loader.IsCached(name));

    static IManifest Manifest(AssetBundleLoaderImpl loader) =>
        loader.GetManifest() ?? throw new InvalidOperationException("the bundle manifest isn't loaded yet");
}
