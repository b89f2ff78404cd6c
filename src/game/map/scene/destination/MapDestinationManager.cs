/*
 * Keeps the player's one destination and carries a change of it to the save data, the dispatcher's
 * listeners, the balloon and, where quests or the folding map are concerned, the server. Setup
 * binds the event handlers; Init then takes over the map's helpers and restores the saved
 * destination if it still has a purpose. New destinations go through Set and removals through
 * Forget, and both work on m_CurrentDestination. OnFrame waits for Init, then counts towards a
 * reminder while there is no destination, and otherwise looks for arrival at an external place or
 * has the ground checked.
 */
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Keeps the one destination, also while the game is closed. Without one, it lets the town suggest a place now and then.</summary>
public partial class MapDestinationManager : Component, IMapDestinationListener, IUserDataSetListener
{
    public enum Event
    {
        /// <summary>With a `SetDestinationParam`.</summary>
        SetDestination = 0,
        ResetDestination = 1,

        /// <summary>With a list of places.</summary>
        AddDestinationQuestRoute = 2,
    }

    /// <summary>
    /// Destination is the manager's own object, not a copy, so a receiver that keeps it also sees
    /// later changes, such as a new title.
    /// </summary>
    public class SetDestinationParam
    {
        public bool IsForMiniMap;
        public MapDestination? Destination;
    }

    const float RemindChatIntervalMin = 300,
        RemindChatIntervalMax = 3600;

    /// <summary>Metres at which a place from another map application is reached.</summary>
    const float NearDistance = 50;
    /// <summary>
    /// Already squared and in world units, unlike NearDistance. It is added to a squared range: a
    /// range of 10 gives 100 + 115 = 215, which reaches about 14.7 units.
    /// </summary>
    const float SqrNearDistance = 115;

    IDispatcher m_Dispatcher;
    MapDestination? m_CurrentDestination;
    MapFieldData m_FieldData;
    /// <summary>
    /// Null until Init, which OnFrame takes as the sign that it must not start yet.
    /// </summary>
    IGoogleMapServiceCoord m_Coord;
    IMapPlayerListener m_PlayerListener;

    /// <summary>World units a metre.</summary>
    float m_MapScale;
    float m_RemindChatTimer,
        m_RemindChatInterval;

    public MapDestination? MapDestination => m_CurrentDestination;

    /// <summary>Call it before the ground is made.</summary>
    public void Setup(MapManager map)
    {
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_FieldData = map.FieldData;
        m_PathCreator = new MapFieldPathCreator(map.FieldData, map.RouteData);
        RestartReminder();
    }

    /// <summary>
    /// Needs Setup first, because Restore sends events through m_Dispatcher. Restore comes last,
    /// because Set reads the coordinates, the player and the balloon.
    /// </summary>
    public void Init(MapManager map)
    {
        m_Coord = map.GoogleMapManager;
        m_PlayerListener = map.PlayerManager;
        m_MapScale = GoogleMapManager.MapScale_x;
        MakeBalloon(map);
        UserManager.I.RegisterUserDataSetListener(this);
        Restore(map.InitialState);
    }

    protected override void OnDestroyed()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    void Restore(MapInitResponse state)
    {
        if (SaveData.I.Map.Destination is not { } saved)
            return;
        // A place at exactly 0, 0 counts as none. As && binds tighter than ||, a single coordinate
        // of zero is still accepted.
        if (IsOver(saved, state) || saved.Latitude == 0 && saved.Longitude == 0)
        {
            Forget();
            return;
        }
        // What was saved may be outdated, so the episode, and below it the places of the quest and
        // the way, are taken from the state before Set stores them again.
        if (saved.EpisodeId > 0)
            saved.Param = state.Episode;
        // What he left behind on a journey has come along.
        if (
            state.DestinationQuestLocation is { IsFound: true, Quest: { } quest } place
            && saved.Quest?.QuestId == quest.QuestId
        )
            (saved.Quest, saved.LatLng) = (quest, place.LatLng);
        if (saved.MainEpisodeParam is { IsAfterStory: true } && state.UserMainEpisode is { } way)
            saved.LatLng = way.Destination;
        // With true, Set would send a request to the server on each restore.
        Set(saved, isForMiniMap: false);
    }

    /// <summary>The goal of a story, of a quest or of a performer holds only as long as there is something to do.</summary>
    static bool IsOver(MapDestination saved, MapInitResponse state)
    {
        // The first comparison also catches a missing episode, so the later terms can read it
        // without a null check.
        if (saved.IsEpisode)
            return state.Episode?.MainEpisodeId != saved.EpisodeId
                || state.Episode.EpisodeNum == MainEpisode.NoDestinationEpisodeNum
                || state.Episode is { IsAfterStory: true, ClearConditionText: "" };
        // Zip pairs both lists by position and stops at the shorter one; a missing list counts as
        // empty and ends the goal. The place must match too, so a side story that now leads
        // elsewhere is over.
        if (saved.IsSideStory)
            return !(state.SideEpisodes ?? [])
                .Zip(state.UserSideEpisodes ?? [])
                .Any(one =>
                    saved.IsTargetId(MapDestination.IdOfSideStory(one.First.SideEpisodeId))
                    && saved.LatLng == one.Second.Destination
                );
        if (!saved.IsQuest)
            return false;
        // An open quest that the player doesn't have has left the game.
        var own = UserManager.I.FindUserQuest(saved.Quest!.QuestId);
        // A quest the player doesn't have survives only if it came from a signboard; one he has
        // survives while it is NotClear.
        return own is null ? !saved.IsSignboard : own.Status != QuestStatus.NotClear;
    }

    void RestartReminder() =>
        (m_RemindChatTimer, m_RemindChatInterval) = (0, Dice.Range(RemindChatIntervalMin, RemindChatIntervalMax));

    /// <summary>
    /// ForgetQuest must come before Set, as it looks at the old destination, which Set replaces.
    /// Set itself sends nothing to the server here.
    /// </summary>
    [EventHandler(MapEpisodeManager.Event.SetDestination)]
    void SetDestinationForEpisode(MapDestination destination)
    {
        ForgetQuest();
        Set(destination, isForMiniMap: false);
    }

    /// <summary>Tells the server, which holds the place of the chosen quest ready.</summary>
    void ForgetQuest()
    {
        if (m_CurrentDestination?.IsQuest == true)
            MapNetworkSetDestination.Request(new());
    }

    /// <summary>
    /// ForgetQuest isn't needed here: Set sends either the new quest or an empty request that
    /// clears the old one.
    /// </summary>
    [EventHandler(MiniMapIconManager.Event.SetDestination)]
    [EventHandler(MapQuestManager.Event.SetDestination)]
    void SetDestinationForMiniMap(MapDestination destination) => Set(destination, isForMiniMap: true);

    /// <summary>Sets the destination, and tells the server of one that the folding map shows. It stores only destinations of quests; any other one clears what it has stored.</summary>
    void Set(MapDestination destination, bool isForMiniMap)
    {
        FindRoute(destination);
        m_CurrentDestination = destination;
        // Reads the player from Init, so no event may set a destination between Setup, which
        // already binds the handlers, and Init.
        destination.InitDirAngleY = GetDirAngleY(destination.LatLng, m_Coord, m_PlayerListener.PlayerPos);
        // Saved before the request, so that the choice is kept even if no reply comes. A
        // successful reply saves again, with what Update has changed.
        Save();
        if (isForMiniMap && destination is { IsQuest: true, Quest: { } quest })
        {
            m_Dispatcher.Dispatch(MiniMapIconManager.ReceiveEvent.ResetDestinationPathActive);
            MapNetworkSetDestination.Request(
                new()
                {
                    DestinationQuestId = quest.QuestId,
                    Latitude = quest.Latitude,
                    Longitude = quest.Longitude,
                    OnSuccess = response =>
                    {
                        // Updates the destination this request was made for, while Save and
                        // TellSet use whichever is current when the reply arrives.
                        destination.Update(response);
                        Save();
                        TellSet(isForMiniMap);
                    },
                    OnNotification = () => TellSet(isForMiniMap),
                }
            );
        }
        else
        {
            TellSet(isForMiniMap);
            if (isForMiniMap)
                MapNetworkSetDestination.Request(new());
        }
        ShowBalloon();
    }

    void Save()
    {
        SaveData.I.Map.SetDestination(m_CurrentDestination);
        SaveData.I.Save();
    }

    void TellSet(bool isForMiniMap) =>
        m_Dispatcher.Dispatch(
            Event.SetDestination,
            new SetDestinationParam { IsForMiniMap = isForMiniMap, Destination = m_CurrentDestination }
        );

    [EventHandler(MapEpisodeManager.Event.ResetDestination)]
    [EventHandler(MapQuestManager.Event.ResetDestination)]
    [EventHandler(MapCityManager.Event.ResetDestination)]
    void Forget()
    {
        // Must run while the old destination is still set, or the server wouldn't be told. The
        // event follows only after it is null, so listeners that ask for MapDestination find none.
        ForgetQuest();
        m_CurrentDestination = null;
        m_Dispatcher.Dispatch(Event.ResetDestination);
        Save();
        ShowBalloon();
        RestartReminder();
    }

    [EventHandler(MiniMapManager.Event.ExternalSave)]
    void ExternalSave(ExternalMapSaveData place)
    {
        var id = MapDestination.ExternalPrefix + place.Id.ToString(CultureInfo.InvariantCulture);
        // Without a destination the left side is null and the comparison false. Only the title is
        // taken over; the route stays as it is.
        if (m_CurrentDestination?.Id == id)
        {
            m_CurrentDestination.Title = place.Label;
            TellSet(isForMiniMap: true);
        }
        Save();
    }

    protected override void OnFrame()
    {
        if (m_Coord is null)
            return;
        m_Balloon.Object.ActiveSelf = m_PlayerListener.IsTerrainMap;
        // Only external places are dropped on arrival here. At a scale of 0.5 the 50 metres are 25
        // world units, so the squared distance may be up to 625.
        if (m_CurrentDestination is null)
            Remind();
        else if (
            m_CurrentDestination.IsExternal && IsWithin(m_PlayerListener.PlayerPos, Square(NearDistance * m_MapScale))
        )
            Forget();
        else
            CheckGround();
    }

    void Remind()
    {
        // Counts only while there is no destination, and Forget sets it back, so the full wait
        // begins anew after each one.
        m_RemindChatTimer += Clock.Delta;
        if (m_RemindChatTimer < m_RemindChatInterval)
            return;
        MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = MapGeneralTalkType.RemindDestination });
        RestartReminder();
    }

    static float Square(float value) => value * value;

    /// <summary>
    /// Height is left out, so a place on a hill is reached from below as well.
    /// </summary>
    bool IsWithin(Vector3 position, float rangeSqr) => (Place - position).XZ().LengthSquared() <= rangeSqr;

    public bool IsNearEpisodeDestination(Vector3 position, float rangeSqr) =>
        m_CurrentDestination is { IsEpisode: true }
        && (Place - position).XZ().LengthSquared() < rangeSqr + SqrNearDistance;

    public bool IsInUnrecommendedArea(LatLng place) => m_FieldData.IsInUnrecommendedArea(place);

    public bool IsInUnknownArea(Vector3 position) => IsInUnknownArea(m_Coord.FromVector3ToLatLng(position, true));

    /// <summary>
    /// Asks for the cells of level 5 and of level 6, which are a third as wide. Without master data
    /// the result is null, not true, and the area counts as unknown.
    /// </summary>
    public bool IsInUnknownArea(LatLng place)
    {
        MapMathUtil.LatLngToHexLocation(place.Lat, place.Lng, 5, out var x5, out var y5);
        MapMathUtil.LatLngToHexLocation(place.Lat, place.Lng, 6, out var x6, out var y6);
        return MasterDataManager.I?.IsExistAreaHex((int)x5, (int)y5, (int)x6, (int)y6) != true;
    }
}
