/*
 * Takes an archive from the request to the live scene. RequestArchiveShow keeps its arguments in
 * fields and asks the server; the response names the assets and movies, which go to the
 * pre-downloader for confirmation. Unless that is cancelled, GoToArchive builds the scene's
 * parameter from the response and the kept fields and dispatches the change. The callbacks read
 * these fields later, so an instance should handle one request at a time.
 */
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Opens an archive: requests it, loads its assets and changes the scene.</summary>
public class ArchiveShowRequester
{
    LiveArchive m_LiveArchive;

    /// <summary>Milliseconds.</summary>
    long m_StartTick;
    List<LiveArchiveInfo>? m_LiveArchiveInfoList;
    Action? m_OnCancel;

    /// <summary>`onCancel` comes when the player doesn't want to load so much, or is refused the archive.</summary>
    public void RequestArchiveShow(
        LiveArchive? archive,
        long startTick,
        List<LiveArchiveInfo>? list,
        Action? onCancel = null
    )
    {
        // Without an archive nothing is requested, and onCancel isn't called either.
        if (archive is null)
            return;
        m_LiveArchive = archive;
        m_StartTick = startTick;
        m_LiveArchiveInfoList = list;
        m_OnCancel = onCancel;
        var api = new LiveArchiveShowApi
        {
            Param =
            {
                LiveArchiveId = archive.LiveArchiveId,
                Log = new LiveSettingLog { IsAutoTv = SaveData.IsValid() && SaveData.I.Option.IsBackTVMode },
            },
        };
        NetworkManager.I.Request(api, OnArchiveShowResponse, onCancel);
    }

    void OnArchiveShowResponse(LiveArchiveShowResponse response)
    {
        var needed = response.LiveDataSet.LiveInitialize;
        string[] names = [.. needed.GetAssetNames(m_LiveArchive.Live)];
        var movies = needed.GetMovies();
        var loader = ResourceManager.I.PreDownloader;
        loader
            .PreDownloadConfirm(names, movies, out _, cancelable: true)
            .ObserveSuccess(answer =>
            {
                // The return keeps a cancelled archive from reaching GoToArchive.
                if (answer == PreDownloader.Result.Cancel)
                {
                    m_OnCancel?.Invoke();
                    return;
                }
                // Only Download starts loading; any other result left at this point goes straight
                // to the scene change. The download is handed over with WaitDestroy, dispatched
                // before ChangeScene.
                if (answer == PreDownloader.Result.Download)
                    AppGameSceneManager.Dispatch(
                        AppGameScene.AbstractEvent.WaitDestroy,
                        loader.PreDownloadImpl(names, movies)
                    );
                GoToArchive(response.LiveDataSet);
            });
    }

    void GoToArchive(LiveDataSet dataSet)
    {
        var info = new LiveInfo(
            LiveController.LiveType.Archive,
            m_LiveArchive,
            dataSet,
            m_StartTick,
            m_LiveArchiveInfoList
        );
        // Null when there is no scene manager; the type check below then fails and PrevSceneType
        // is left as the constructor set it.
        var scene = AppGameSceneManager.Instance?.GetCurrentScene();
        var live = new LiveScene.LiveParam(info, scene);
        // One recording after another: the way out leads to where he was before the first.
        if (scene is LiveScene { Param: { } before })
            live.SetPrevSceneType(before.PrevSceneType);
        // The current scene can be a LiveScene too, when one recording follows another, so a
        // reload is requested even for the same type.
        AppGameSceneManager.Dispatch(
            AppGameScene.AbstractEvent.ChangeScene,
            new ChangeSceneParam
            {
                Change = typeof(LiveScene),
                Param = live,
                ReloadEngineSceneIfSameType = true,
            }
        );
    }
}
