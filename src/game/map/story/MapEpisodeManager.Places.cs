using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Whom the story leads to, and the way there.
public partial class MapEpisodeManager
{
    static readonly Quaternion s_FacingSouth = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    /// <summary>The doors of the station to which the story has led last.</summary>
    (City City, LatLng Door)? m_Station;

    Action? m_OnJumpComplete;

    /// <summary>The dungeon in which the robot is. Whoever waited for the robot outside has gone meanwhile.</summary>
    MapDungeonInside? m_Dungeon;

    /// <summary>A destination in a dungeon moves with the episode.</summary>
    void MoveDungeon()
    {
        if (UserMainEpisode is { DestinationNamedArea: { } area } way)
            (area.Latitude, area.Longitude) = (way.DestinationLatitude, way.DestinationLongitude);
        m_Dispatcher!.Dispatch(
            Event.ChangeDungeon,
            new MapEpisodePlayParam { MainEpisode = MainEpisode, UserMainEpisode = UserMainEpisode }
        );
    }

    Vector3 ToWorld(double latitude, double longitude) =>
        GoogleMapManager.GetObjectPosFromTerrain(
            m_Map.GoogleMapManager.FromLatLngToVector3(new LatLng(latitude, longitude), true)
        );

    void LoadFieldEpisode()
    {
        if (
            MainEpisode is not { IsAfterStory: false } episode
            || UserMainEpisode is not { Cleared: false } way
            || episode.IsEnemyTarget()
        )
            return;
        if (way.DestinationNamedArea is null)
        {
            if (way.DestinationSignboard is null)
                LoadEpisode(ToWorld(way.DestinationLatitude, way.DestinationLongitude), s_FacingSouth, false, null);
            return;
        }
        if (episode.HasMovePart || m_Map.PoiManager.DungeonListener?.InsideDungeon is not { } dungeon)
            return;
        if (dungeon.EpisodePoint is { } point)
            LoadEpisode(point.Position, point.Rotation, false, null);
        else
            AppLog.Map.Error("EpisodePointがありません");
    }

    void LoadEpisode(Vector3 position, Quaternion rotation, bool isDungeon, Action? onComplete) =>
        m_Dispatcher!.Dispatch(
            Event.Load,
            new MapEpisodeParam
            {
                MainEpisode = MainEpisode,
                UserMainEpisode = UserMainEpisode,
                Position = position,
                Rotation = rotation,
                IsDungeon = isDungeon,
                OnComplete = onComplete,
            }
        );

    public void StartGoDungeon(string dungeonName, MapDungeonInside dungeon, Action<bool> onComplete)
    {
        m_Dungeon = dungeon;
        if (MainEpisode?.IsEnemyTarget() == false && UserMainEpisode is { Cleared: false } way)
        {
            if (way.DestinationNamedArea is not { } area)
                m_Dispatcher!.Dispatch(Event.Unload);
            else if (area.NamedAreaCommonId == dungeon.Data.NamedAreaCommonId && dungeon.EpisodePoint is { } point)
            {
                LoadEpisode(point.Position, point.Rotation, true, () =>
                {
                    m_EventManager?.SetDungeonEntrance(dungeonName, true);
                    Arrival();
                    onComplete(true);
                });
                return;
            }
        }
        m_EventManager?.SetDungeonEntrance(dungeonName, false);
        onComplete(false);
    }

    [EventHandler(MapDungeonManager.Event.PreEscapeDungeon)]
    void PreEscapeDungeon(MapDungeonInside? dungeon)
    {
        m_Dungeon = null;
        m_EventManager?.SetDungeonEntrance(null, false);
        if (MainEpisode?.IsEnemyTarget() != false || UserMainEpisode is not { } way)
            return;
        if (way.DestinationNamedArea is not { } area)
            LoadFieldEpisode();
        else if (area.NamedAreaCommonId == dungeon?.Data.NamedAreaCommonId)
            m_Dispatcher!.Dispatch(Event.Unload);
    }

    [EventHandler(MapStateStorySelect.Event.MapJump)]
    void CharacterJump(Action? onComplete)
    {
        m_OnJumpComplete = onComplete;
        var here = UserManager.I.UserDataSet!.UserLocation!;
        MapJumpController.Execute(m_Dispatcher!, here.LatLng);
    }

    [EventHandler(GoogleMapManager.Event.MapJump)]
    void OnMapJump()
    {
        if (m_Dungeon is { } left)
            PreEscapeDungeon(left);
        if (m_Map.DestinationManager.MapDestination is not { IsEpisode: false })
            SetDestination();
        if (m_OnJumpComplete is not { } onComplete)
            return;
        m_OnJumpComplete = null;
        LoadFieldEpisode();
        onComplete();
    }

    /// <summary>The walk of the current part begins, or its battle at once. Who comes back to it later keeps the goal that he has chosen.</summary>
    [EventHandler(MapStateStorySelect.Event.EndComplete)]
    public void StartEpisode()
    {
        var hasOwnGoal = !m_KnowsMission && m_Map.DestinationManager.MapDestination is { IsEpisode: false };
        m_Dispatcher!.Dispatch(Event.StartEpisode, MainEpisode);
        if (MainEpisode is null || UserMainEpisode is not { } way)
            return;
        LoadFieldEpisode();
        ShowMission(MainEpisode);
        if (!MainEpisode.HasMovePart && m_ImmidiateBoss)
            m_Dispatcher.Dispatch(
                Event.StartNotHasMoveEpisode,
                m_Map.PoiManager.DungeonListener?.InsideDungeon?.EpisodePoint?.Position
                    ?? m_Map.GoogleMapManager.FromLatLngToVector3(way.Destination, true)
            );
        else if (!hasOwnGoal)
            SetDestination();
    }

    [EventHandler(MapEnemyManager.Event.CreateEpisodeBoss)]
    void OnCreateEpisodeBoss(MapEnemy enemy)
    {
        if (!m_ImmidiateBoss)
            return;
        m_ImmidiateBoss = false;
        enemy.OnHitEvent();
    }

    /// <summary>Whatever ends a goal of the player's own, the story leads on as soon as he walks again.</summary>
    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    void OnGoalOver() => Run(LeadOn());

    IEnumerator LeadOn()
    {
        // What ends it may have more to tell.
        yield return null;
        yield return WaitForWalk();
        if (m_Map.DestinationManager.MapDestination is null)
            SetDestination();
    }

    /// <summary>Makes the story's goal the destination, or the train that goes there. No arrow shows the way of a ticket.</summary>
    public void SetDestination()
    {
        if (NextGoal is not { } goal)
            return;
        var way = Way;
        if (way?.From is { } station && m_Station?.City != station)
            Run(FindDoor(station));
        else if (way is not { TakesTicket: true })
            m_Dispatcher!.Dispatch(Event.SetDestination, DestinationAt(goal));
        else if (m_Map.DestinationManager.MapDestination is not null)
            m_Dispatcher!.Dispatch(Event.ResetDestination);
    }

    /// <summary>The place of what the card asks for; null before the part has one, while the next part waits, and once whoever waits after the story has been freed.</summary>
    public LatLng? Goal =>
        MainEpisode is { ClearConditionText: not "" }
        && UserMainEpisode is { Cleared: false, DestinationLatitude: > 0 } way
            ? way.Destination
            : null;

    /// <summary>How the robot comes there; null if it can walk. Parcels lie everywhere.</summary>
    public FarWay? Way =>
        Goal is { } goal && MainEpisode is { IsParcelTarget: false }
            ? FarWay.Find(
                CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("StationStartEpisodeNum"))
                    ? MasterDataManager.I.Cities ?? []
                    : [],
                m_Map.PlayerManager.PlayerPosToLatLng,
                goal
            )
            : null;

    /// <summary>Where the robot walks for the story: to its end, to the next whom it has to meet there, or first to a train.</summary>
    public LatLng? NextGoal =>
        Goal is not { } goal ? null
        : Way?.From is not { } station ? m_Map.PellomaManager.NextToMeet ?? goal
        : m_Station is { } known && known.City == station ? known.Door
        : station.LatLng;

    /// <summary>Leads to the door of a station, since nobody walks as far as the trains go, unless the player has chosen another goal meanwhile.</summary>
    IEnumerator FindDoor(City station)
    {
        var before = m_Map.DestinationManager.MapDestination;
        var door = Task.Run(() => CityPlan.StationDoor(station));
        yield return WaitFor.Until(() => door.IsCompleted);
        m_Station = (station, door.Result);
        if (m_Map.DestinationManager.MapDestination == before)
            SetDestination();
    }

    /// <summary>The story's goal, or the place from which one comes there, as the player's destination.</summary>
    public MapDestination DestinationAt(LatLng place)
    {
        var (episode, area) = (MainEpisode!, DestinationNamedArea);
        return new()
        {
            Id = area?.NamedAreaCommonId ?? $"{episode.MainEpisodeId}",
            Title = episode.Name,
            Param = episode,
            EpisodeId = episode.MainEpisodeId,
            EntityId = area?.NamedAreaCommonId,
            LatLng = place,
            LocationType = area?.LocationSourceType ?? LocationSourceType.Episode,
        };
    }

    public void ResetDestination()
    {
        if (m_Map.DestinationManager.MapDestination is { IsEpisode: true })
            m_Dispatcher!.Dispatch(Event.ResetDestination);
    }

    /// <summary>Takes over the new state of the episodes, and makes their goal the destination.</summary>
    [EventHandler(MiniMapManager.Event.ResetStory)]
    void ResetStory(MiniMapManager.ResetStoryParam param)
    {
        SetMainEpisode(MainEpisode, param.UserMainEpisode);
        MoveDungeon();
        UserSideEpisode = param.UserSideEpisodes;
        SetDestination();
    }

    [EventHandler(MapPlayerManager.Event.EpisodeRotate)]
    void EpisodeRotate(MapPlayerManager.EpisodeRotateParam param)
    {
        var way = m_Map.DestinationManager.MapDestination is { } destination
            ? m_Map.GoogleMapManager.FromLatLngToVector3(destination.LatLng, true) - param.CharaPos
            : param.CharaPos - param.DungeonPos;
        m_Dispatcher!.Dispatch(Event.RotateDestination, Rotations.Yaw(way));
    }
}
