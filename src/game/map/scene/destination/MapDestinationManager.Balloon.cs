/*
 * Keeps the flag over the destination in step with the camera and records which part of the screen
 * it covers. `MakeBalloon` must run first, since the other methods use its balloon and camera.
 * `CheckGround` finds out whether terrain lies there, `SignPlace` derives the height from that,
 * and `UpdateBalloon` decides what is shown.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The balloon over the destination.</summary>
public partial class MapDestinationManager
{
    const float BalloonHeight = 7;

    /// <summary>Metres.</summary>
    const float ShowDistance = 3000,
        QuestSignDistance = 200;
    const float CHECK_GROUND_INTERVAL = 1;

    UI3DMapDestinationBalloon m_Balloon;

    [NonSerialized]
    Camera m_WorldCamera;

    /// <summary>There is ground under the destination.</summary>
    bool m_HasGround;
    float m_GroundCheckTimer;

    void MakeBalloon(MapManager map)
    {
        m_WorldCamera = map.MainCamera;
        m_Balloon = map.UI3DManager.Create(UI3DMapDestinationBalloon.AssetPath).Get<UI3DMapDestinationBalloon>()!;
        m_Balloon.Init();
    }

    /// <summary>
    /// Without a main episode the call yields null, which is not false, so the destination is
    /// marked. Only an episode that answers false takes the mark away.
    /// </summary>
    bool IsMarked =>
        m_CurrentDestination is { } destination && destination.MainEpisodeParam?.IsDestinationMarker() != false;

    void ShowBalloon()
    {
        // `UpdateBalloon` returns early for an unmarked destination, so the balloon has to be
        // hidden here.
        m_Balloon.ShowBalloon(IsMarked);
        UpdateBalloon();
    }

    void CheckGround()
    {
        m_GroundCheckTimer -= Clock.Delta;
        if (m_GroundCheckTimer >= 0)
            return;
        // With a delta of 0.4 the timer then runs 0.6, 0.2, -0.2, so the third call checks again.
        m_GroundCheckTimer = CHECK_GROUND_INTERVAL;
        // A hidden balloon skips the terrain test and counts as having no ground.
        m_HasGround = m_Balloon.Object.ActiveSelf && GoogleMapManager.IsHitTerrain(Place);
    }

    /// <summary>The quest whose own sign takes the place of the flag, because the robot is near, and where that sign hangs.</summary>
    public (Quest Quest, Vector3 Place)? NearQuest =>
        m_PlayerListener.IsTerrainMap
        && m_CurrentDestination is { IsQuest: true, Quest: { IsOpened: true } quest }
        && IsNear(QuestSignDistance)
            ? (quest, SignPlace + Vector3.UnitY)
            : null;

    Vector3 SignPlace
    {
        get
        {
            var place = GoogleMapManager.GetObjectPosFromTerrain(Place);
            // Without ground the player's height serves instead: at 12 the sign hangs at 19.
            return place with { Y = (m_HasGround ? place.Y : m_PlayerListener.PlayerPos.Y) + BalloonHeight };
        }
    }

    /// <summary>
    /// Scaled to world units and then squared: 200 metres at a scale of 0.5 become 100 units,
    /// passed on as 10000.
    /// </summary>
    bool IsNear(float metres) => IsWithin(m_PlayerListener.PlayerPos, Square(metres * m_MapScale));

    /// <summary>What the flag, or the quest's sign, covers of the screen.</summary>
    public Rect? SignArea { get; private set; }

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void UpdateBalloon()
    {
        // Cleared first, so that an unmarked or distant destination leaves no old area behind.
        SignArea = null;
        if (!IsMarked)
            return;
        var place = SignPlace;
        var isNear = IsNear(ShowDistance);
        var isFlag = isNear && NearQuest is null;
        m_Balloon.ShowBalloon(isFlag);
        if (isFlag)
            m_Balloon.UpdatePos(place, m_WorldCamera);
        // Also set when the quest's own sign replaces the flag, as that covers the screen too.
        if (isNear)
            SignArea = m_Balloon.AreaAt(place, m_WorldCamera);
    }

    [EventHandler(GoogleMapManager.Event.MapJump)]
    void MapJump() => CalcDestinationPosition(m_CurrentDestination);
}
