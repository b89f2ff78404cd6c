/*
 * Leads from the menu outside a live into the live scene. Show requests the list, stores it in the
 * master data and opens the menu with it. Play asks the server whether the viewer may join, and
 * the answer leads to a refusal, the details of a live that isn't running, or the download. Only
 * the download path goes on to change the scene, unless the viewer cancels it.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using DownloadResult = Brevant.PreDownloader.Result;

namespace Brevant;

/// <summary>Opens the list of lives from outside a live, and starts the chosen one.</summary>
public class LiveMenuController : OutGameController
{
    public enum ReceiveEvent
    {
        /// <summary>Payload: a `UILiveMenuParam`.</summary>
        Show = 0,

        /// <summary>Payload: the live's id.</summary>
        Play = 1,
    }

    [EventHandler(ReceiveEvent.Show)]
    void OnEventLive(UILiveMenuParam param)
    {
        param.Dispatcher = m_Dispatcher;
        // Added before the request, so that both the menu's back action and a failed request
        // release the capture.
        if (!param.IsNotCaptureClose)
            param.OnBack += () => PopCapture();
        NetworkManager.I.Request(
            new LiveListApi(),
            response =>
            {
                // The master data is updated before the menu is pushed, so the menu finds the
                // lives of this answer there.
                MasterDataManager.I.UpdateLive(response.LiveList, response.ListTopBannerLiveId);
                param.LiveListResponse = response;
                m_UIStacker.Push<UILiveMenu>(UILiveMenu.AssetPath, param).ObserveSuccess(menu => menu?.Initialize());
            },
            // A refusal leads where closing the list would have led.
            () => param.OnBack?.Invoke()
        );
    }

    [EventHandler(ReceiveEvent.Play)]
    void GoToLive(int liveId) =>
        NetworkManager.I.Request(new LivePreJoinApi { Param = { LiveId = liveId } }, OnResponsePreJoin);

    /// <summary>
    /// The order matters: a refusal wins even when the live is on air. A live in trouble is entered
    /// like a running one, and any other live only shows its details.
    /// </summary>
    void OnResponsePreJoin(LivePreJoinResponse response)
    {
        var live = response.Live;
        if (response.LiveJoinErrorType == LiveJoinErrorType.EmergencyStop)
            Refuse(UIUnauthorizedLiveDialog.Type.Emargency, live);
        else if (response.LiveJoinErrorType == LiveJoinErrorType.NotSatisfyPrivateLivecondition)
            Refuse(UIUnauthorizedLiveDialog.Type.Private, live);
        else if (live.IsOnAired || live.IsTrouble)
            Download(response.LiveInitialize, live);
        else
            UILiveDetailDialog.Open(m_UIStacker, m_Dispatcher, live);
    }

    static void Refuse(UIUnauthorizedLiveDialog.Type type, LiveForUser live)
    {
        var param = new UIUnauthorizedLiveDialog.Param
        {
            Type = type,
            PellomaIds = live.PellomaIds,
            canHideAnimation = false,
        };
        UIManager.I.UIGameStacker.Push<UIUnauthorizedLiveDialog>(param.AssetPath, param);
    }

    /// <summary>Loads what the live needs while the scene changes: the old scene goes when everything is there.</summary>
    static void Download(LiveInitialize initialize, LiveForUser live)
    {
        // Both lists are made once, so that the question to the viewer and the download itself
        // cover the same assets.
        var (names, movies) = (initialize.GetAssetNames(live).ToArray(), initialize.GetMovies());
        var downloader = ResourceManager.I.PreDownloader;
        downloader
            .PreDownloadConfirm(names, movies, out _, cancelable: true)
            .ObserveSuccess(result =>
            {
                // On Cancel the viewer stays in the present scene. Download hands the running
                // download to the scene manager before the change is requested; any other result
                // changes the scene straight away.
                if (result == DownloadResult.Cancel)
                    return;
                if (result == DownloadResult.Download)
                    AppGameSceneManager.Dispatch(
                        AppGameScene.AbstractEvent.WaitDestroy,
                        downloader.PreDownloadImpl(names, movies)
                    );
                ChangeLiveScene(live);
            });
    }

    /// <summary>
    /// The short LiveInfo constructor makes this a live of type Dorne, without a data set and with
    /// start tick -1. The current scene is passed along because LiveParam records its type, and its
    /// room parameters if it is a room.
    /// </summary>
    static void ChangeLiveScene(LiveForUser live) =>
        AppGameSceneManager.Dispatch(
            AppGameScene.AbstractEvent.ChangeScene,
            new ChangeSceneParam
            {
                Change = typeof(LiveScene),
                Param = new LiveScene.LiveParam(
                    live.Id,
                    new LiveInfo(live),
                    AppGameSceneManager.Instance!.GetCurrentScene()
                ),
            }
        );
}
