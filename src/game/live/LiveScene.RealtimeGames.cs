/*
 * Sends the player into a game's scene over the live and shows the points won there after the
 * return. The `GetPoint` handlers don't ask the server at once: they store a request in
 * `m_FutureTransitionIn`, because pausing has disposed the live's panels. `OnResumeSceneImpl`
 * joins and initializes the live again, then calls `ShowWonPoints`, which sends the request, and
 * the answer starts the animation.
 */
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

// Games that the player plays in a scene of their own, over the live, and what they bring.
public partial class LiveScene
{
    /// <summary>Shows what was won once the live is back.</summary>
    Action? m_FutureTransitionIn;

    [EventHandler(ReceiveEvent.GoToRealtimeGame)]
    void GoToRealtimeGame(IRealtimeGameParam param) => Push(param.SceneType, param);

    [SceneEventHandler(BirdScene.Event.GetPoint)]
    public void GetPoint(BirdServiceInfo info) =>
        GetPoint(info.BattlePlayerInfo.UserID, info.LiveGameSettingID, new AppLiveGameBirdCompleteApi());

    [SceneEventHandler(PenguinScene.Event.GetPoint)]
    public void GetPoint(PenguinServiceInfo info) =>
        GetPoint(info.BattlePlayerInfo.UserID, info.LiveGameSettingID, new AppLiveGamePenguinCompleteApi());

    [SceneEventHandler(FruitsScene.Event.GetPoint)]
    public void GetPoint(FruitsServiceInfo info) =>
        GetPoint(info.BattlePleyerInfo.UserID, info.LiveGameSettingID, new AppLiveGameFruitsCompleteApi());

    /// <summary>The fight itself may be gone from the live when he is back.</summary>
    [SceneEventHandler(SyncScene.Event.GetPoint)]
    public void GetPoint()
    {
        // The live's ID is read now, while the request itself waits for the return.
        var api = new FieldBattleResultApi { Param = { LiveId = Param!.LiveInfo.LiveData.GetLiveId() } };
        api.OnSuccess += answer => PlayGetAnimation(answer.Point, answer.TotalPoint);
        m_FutureTransitionIn = () => NetworkManager.I.Request(api);
    }

    void GetPoint<TReq, TRes>(string player, int settingId, LiveGameApi<TReq, TRes> api)
        where TReq : LiveGameRequestBase, new()
        where TRes : LiveGamePointResponse
    {
        // Results of other players are dropped, so they can't replace a stored request of this
        // player.
        if (player != UserManager.I.UserData.Id)
            return;
        api.Param.LiveId = Param!.LiveInfo.LiveData.GetLiveId();
        api.Param.LiveGameSettingId = settingId;
        api.OnSuccess += answer => PlayGetAnimation(answer.Point, answer.TotalPoint);
        // There is one slot: a later result overwrites an earlier one that hasn't been shown.
        m_FutureTransitionIn = () => NetworkManager.I.Request(api);
    }

    /// <summary>
    /// Runs on the server's answer, so the gain and the total are the server's figures.
    /// </summary>
    void PlayGetAnimation(int point, int totalPoint)
    {
        var points = new LivePointUpEvent(point, totalPoint, UILivePointUp.PointType.Game);
        Dispatcher.Dispatch(LivePointEffectController.RecieveEvent.ScheduleLivePointUp, points);
        points.PlayGameCommon(Dispatcher);
    }

    void ShowWonPoints()
    {
        m_FutureTransitionIn?.Invoke();
        // Cleared so that a later return without a new result doesn't request the same points
        // again.
        m_FutureTransitionIn = null;
    }
}
