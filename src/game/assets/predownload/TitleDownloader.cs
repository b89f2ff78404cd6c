/*
 * Fetches the files named in a built-in list. `Setup` turns the list into asset paths and films,
 * has the pre-downloader confirm them and starts the download if the answer is `Download`. Both
 * ways end in `Finish`, after which `OnFrame` removes the component. Nothing starts until `Setup`
 * is called from outside.
 */
using Brevant.Audio;
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>A new player's first download, behind the title. It removes itself when all is there.</summary>
public sealed class TitleDownloader : Component
{
    const string ListPath = "TitleDownloadList";

    bool m_IsBundleLoaded;
    bool m_IsSetup;

    /// <summary>The first action runs once the player knows how much it is, the second when everything is there.</summary>
    public void Setup(Action? onPreDownloadConfirm, Action? onPreDownloadComplete)
    {
        var list = BuiltIn.Load<PreDownloadList>(ListPath)
            ?? throw new FileNotFoundException($"{ListPath} is missing among the built-in files");
        // Made into an array once, so that confirming and downloading work on the same names.
        string[] names = [.. PathsOf(list)];
        var movies = Array.ConvertAll(list.Movies, movie => new Movie
        {
            Name = movie.FileName,
            Version = movie.Version,
        });
        var downloader = ResourceManager.I.PreDownloader;
        downloader
            .PreDownloadConfirm(names, movies, out _, isFirstPreDownload: true)
            .ObserveSuccess(result =>
            {
                onPreDownloadConfirm?.Invoke();
                m_IsSetup = true;
                if (result == PreDownloader.Result.Download)
                    downloader.PreDownloadImpl(names, movies).ObserveSuccess(_ => Finish(onPreDownloadComplete));
                else
                    Finish(onPreDownloadComplete);
            });
    }

    protected override void OnFrame()
    {
        if (m_IsSetup && m_IsBundleLoaded)
            RemoveSelf();
    }

    /// <summary>
    /// Only sets the flag and leaves the removal to `OnFrame`, so the callback runs first.
    /// </summary>
    void Finish(Action? onPreDownloadComplete)
    {
        m_IsBundleLoaded = true;
        onPreDownloadComplete?.Invoke();
    }

    /// <summary>
    /// Sound ids of zero or below are skipped. An atlas type `X` gives `Atlas/X/X`, the path that
    /// `ResourceManager.LoadAtlas` uses too, so both lead to the same bundle.
    /// </summary>
    static IEnumerable<string> PathsOf(PreDownloadList list) =>
        list
            .AssetPaths.Concat(
                list.BgmIds.Where(id => id > 0).Select(id => string.Format(SoundResourceHolder.BgmAssetPathFormat, id))
            )
            .Concat(
                list.SeIds.Where(id => id > 0).Select(id => string.Format(SoundResourceHolder.SeAssetPathFormat, id))
            )
            .Concat(list.AtlasTypes.Select(type => $"Atlas/{type}/{type}"));
}
