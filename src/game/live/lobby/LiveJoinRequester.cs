using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>Requests entry into a live, once. The live's scene is built from the server's answer.</summary>
public class LiveJoinRequester
{
    /// <summary>The live is played from the CDN, although it has a sync service.</summary>
    public bool FallbackCDN;
    public int RejoinCount;
    public LiveType PrevLiveType;

    /// <summary>Fails when the server refuses the viewer; network errors are shown and retried by the game.</summary>
    public IFuture<LiveScene.LiveParam> RequestLiveJoin(int liveId)
    {
        var joining = new Future<LiveScene.LiveParam>();
        NetworkManager.I.Request(
            CreateApi(liveId, FallbackCDN, PrevLiveType),
            response => joining.Success(ToParam(response)),
            () => joining.Fail(new Exception("LiveJoinApi Nortification Error"))
        );
        return joining;
    }

    /// <summary>Asks to join and gives the server's answer as it is.</summary>
    public IFuture<LiveJoinResponse> ResumeJoinResponse(int liveId)
    {
        var joining = new Future<LiveJoinResponse>();
        var api = CreateApi(liveId, false, LiveType.None);
        api.OnSuccess += joining.Success;
        NetworkManager.I.Request(api);
        return joining;
    }

    static LiveJoinApi CreateApi(int liveId, bool isFallback, LiveType previous) =>
        new()
        {
            Param =
            {
                LiveId = liveId,
                Fallback = isFallback,
                PrevLiveType = previous,
                Log = new LiveSettingLog { IsAutoTv = SaveData.IsValid() && SaveData.I.Option.IsBackTVMode },
            },
        };

    LiveScene.LiveParam ToParam(LiveJoinResponse response)
    {
        if (MasterDataManager.IsValid())
            MasterDataManager.I.PopedUpLive(response.Live);
        var isCdn = FallbackCDN || response.LiveDataSet.LiveType == LiveType.Cdn;
        return new LiveScene.LiveParam(
            response.Live.Id,
            new LiveInfo(
                isCdn ? LiveController.LiveType.Cdn : LiveController.LiveType.Dorne,
                response.Live,
                response.LiveDataSet
            ),
            AppGameSceneManager.Instance?.GetCurrentScene(),
            response.AuthInfo,
            FallbackCDN,
            RejoinCount,
            response.NumOfSeveralMinutesWatchedLive,
            response.LiveViewingSeconds
        );
    }
}
