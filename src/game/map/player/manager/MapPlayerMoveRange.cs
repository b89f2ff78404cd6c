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

    /// <summary>The marker on the ground: its height, how far it reaches below the robot, and beyond the allowed distance in metres.</summary>
    const float ActionEffectScaleY = 10,
        ActionEffectOffsetY = 5,
        ActionEffectDistanceOffset = 5;

    RunningTask? m_LimitTalk;
    SceneObject? m_Marker;

    [EventHandler(FixedDispatch.DispatchEvent.MoveLimit)]
    void OnMoveLimit(FixedDispatch.MoveLimitParam param)
    {
        var centre = m_Map.Destinations?.MapDestination is { MainEpisodeParam.IsBossEpisode: true } boss
            ? boss.LatLng
            : m_Player.GetPlayerPosToLatLng();
        var middle = m_Player.Coord.FromLatLngToVector3(centre, true);
        Dispatcher.Dispatch(Event.SetupMoveLimit, new MoveLimitParam(param.Distance, middle));
        Mark(middle, param.Distance);
        m_LimitTalk?.Stop();
        m_LimitTalk = param.AssetPath == "" ? null : m_Player.Run(TalkAtLimit(param, centre));
    }

    void Mark(Vector3 middle, float distance)
    {
        m_Marker?.Destroy();
        m_Marker = m_Map.Effects.MapActionRangeEffect?.Copy(m_Player.Object);
        if (m_Marker is null)
            return;
        var size = 2 * (distance + ActionEffectDistanceOffset) * m_Player.MapScale.X;
        m_Marker.Transform.Position = middle;
        m_Marker.Transform.LocalScale = new(size, ActionEffectScaleY, size);
        UpdateAction();
    }

    /// <summary>The marker goes up and down with the robot. Indoors there is none.</summary>
    public void UpdateAction()
    {
        if (m_Marker is null)
            return;
        m_Marker.ActiveSelf = m_Player.GetCondition() == Condition.MAP;
        m_Marker.Transform.Position = m_Marker.Transform.Position with { Y = PlayerPos.Y - ActionEffectOffsetY };
    }

    [EventHandler(MapStateMain.Event.PlayStory)]
    void EndLimit()
    {
        m_LimitTalk?.Stop();
        m_Marker?.Destroy();
        m_Marker = null;
    }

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
