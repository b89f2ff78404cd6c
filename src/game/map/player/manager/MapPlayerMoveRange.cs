using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>Keeps the robot near the place of a story, or near the BOSS to which the story leads.</summary>
sealed class MapPlayerMoveRange(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    const string ScriptFolder = "Tutorial/Scripts/";

    /// <summary>The share of the allowed distance from which on the player is told to turn round.</summary>
    const float LimitTalkShare = 0.9f;

    RunningTask? m_LimitTalk;

    [EventHandler(FixedDispatch.DispatchEvent.MoveLimit)]
    void OnMoveLimit(FixedDispatch.MoveLimitParam param)
    {
        var centre = m_Map.Destinations?.MapDestination is { MainEpisodeParam.IsBossEpisode: true } boss
            ? boss.LatLng
            : m_Player.GetPlayerPosToLatLng();
        Dispatcher.Dispatch(
            Event.SetupMoveLimit,
            new MoveLimitParam(param.Distance, m_Player.Coord.FromLatLngToVector3(centre, true))
        );
        m_LimitTalk?.Stop();
        m_LimitTalk = param.AssetPath == "" ? null : m_Player.Run(TalkAtLimit(param, centre));
    }

    [EventHandler(MapStateMain.Event.PlayStory)]
    void EndLimitTalk() => m_LimitTalk?.Stop();

    IEnumerator TalkAtLimit(FixedDispatch.MoveLimitParam param, LatLng centre)
    {
        yield return WaitFor.While(() =>
        {
            var way = PlayerPos - m_Player.Coord.FromLatLngToVector3(centre, true);
            return (way with { Y = 0 }).Length() < param.Distance * LimitTalkShare * m_Player.MapScale.X;
        });
        Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(ScriptFolder + param.AssetPath)
        );
    }
}
