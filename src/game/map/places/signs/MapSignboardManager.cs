/*
 * Keeps the quest signs in m_Signboards, one for each signboard id. Server answers, the current
 * episode, treasure boxes and signs already read bring signs in, and Create refreshes a known sign
 * or loads a new one. Deletions in the user data wait in m_UpdateSignboardList until OnFrame finds
 * the player free. Init has to come first, since it sets the map through which events go out.
 * Models load on their own time, so an event sent right after Create may carry a dictionary
 * without the newest signs.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The signs of quests around the robot, and the sign to which the story leads.</summary>
public class MapSignboardManager : Component, IUserDataSetListener
{
    public enum Event
    {
        OnResponse = 0,
        DestroyAll = 1,
        SignboardArrival = 2,
        OnRemoveSignBoard = 3,
        CreateEpisodeSignboard = 4,
    }

    /// <summary>
    /// A sign is entered once its model has loaded. Events carry this very dictionary, so a
    /// listener that keeps it sees later changes.
    /// </summary>
    readonly Dictionary<int, MapSignboard> m_Signboards = [];
    readonly List<SignboardForUpdate> m_UpdateSignboardList = [];

    [NonSerialized]
    MapManager m_Map;

    IDispatcher Dispatcher => m_Map.Dispatcher;

    Signboard? EpisodeSignboard =>
        m_Map.EpisodeManager.UserMainEpisode is { Cleared: false } way ? way.DestinationSignboard : null;

    /// <summary>
    /// Gives -1 when there is no current episode, it is cleared, or it leads to no sign, so callers
    /// can compare ids without a null check.
    /// </summary>
    public int GetEpisodeSignboardID() => EpisodeSignboard?.SignboardId ?? -1;

    public void Init(MapManager map)
    {
        m_Map = map;
        Dispatcher.Bind(this);
        UserManager.I.RegisterUserDataSetListener(this);
        CreateEpisodeSignboard();
    }

    protected override void OnDestroyed()
    {
        // Without Init nothing was registered, and the user manager may already be gone.
        if (m_Map is not null && UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) { }

    void IUserDataSetListener.Notify(UserDataSet dataSet) =>
        m_UpdateSignboardList.AddRange(dataSet.SignboardForUpdateList ?? []);

    [EventHandler(MapEpisodeManager.Event.OnStartMainEpisode)]
    public void CreateEpisodeSignboard()
    {
        if (EpisodeSignboard is not { } sign)
            return;
        Create(sign);
        Dispatcher.Dispatch(Event.CreateEpisodeSignboard, m_Signboards);
    }

    public void OnResponse(Signboard[]? signs)
    {
        // Null leaves the signs as they are, whereas an empty array removes all but the episode's.
        if (signs is null)
            return;
        // The episode's sign stays even when the answer leaves it out. With signs 1, 2 and 3
        // standing, 3 being the episode's, an answer of 2 and 4 destroys 1, refreshes 2, keeps 3
        // and creates 4.
        var stay = signs.Select(sign => sign.SignboardId).Append(GetEpisodeSignboardID());
        foreach (var gone in m_Signboards.Keys.Except(stay).ToArray())
        {
            m_Signboards[gone].Object.Destroy();
            m_Signboards.Remove(gone);
        }
        foreach (var sign in signs)
            Create(sign);
        Dispatcher.Dispatch(Event.OnResponse, m_Signboards);
    }

    void Create(Signboard data)
    {
        if (m_Signboards.TryGetValue(data.SignboardId, out var known))
        {
            known.Data = data;
            known.Place();
            return;
        }
        var load = ResourceManager.I.Load<SceneObject>(data.AssetPath);
        load.IgnoreError();
        load.ObserveSuccess(template =>
        {
            // The id is entered only here, so two loads for one sign can be under way at once; the
            // first to end wins and the other is dropped.
            if (IsDestroyed || m_Signboards.ContainsKey(data.SignboardId))
                return;
            var sign = m_Signboards[data.SignboardId] = template.Copy(Object).Add<MapSignboard>();
            sign.Setup(data, m_Map, OnEnterSignboard, data.SignboardId == GetEpisodeSignboardID());
        });
    }

    void OnEnterSignboard(Signboard sign)
    {
        var here = m_Map.PlayerManager.PlayerPosToLatLng;
        Dispatcher.Dispatch(
            Event.SignboardArrival,
            new MapStateSignboardArrivalParam
            {
                Signboard = sign,
                Latitude = here.Lat,
                Longitude = here.Lng,
                EpisodeId =
                    sign.SignboardId == GetEpisodeSignboardID()
                        ? m_Map.EpisodeManager.UserMainEpisode!.MainEpisodeId
                        : 0,
            }
        );
    }

    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    [EventHandler(MapTreasureBoxManager.Event.ReOpenTreasureBox)]
    void StartTreasureBox(MapTreasureBoxManager.StartTreasureBoxParam param) => Reveal(param.Signboards);

    [EventHandler(MapStateSignboardArrival.Event.CreateSignboards)]
    void Reveal(Signboard[]? signs)
    {
        // Null or empty input makes no sound and sends no event. Unlike OnResponse, this only adds
        // or refreshes signs.
        if (signs is not { Length: > 0 })
            return;
        foreach (var sign in signs)
            Create(sign);
        SoundManager.I.PlaySe(SoundId.SE.MapQuestIconAppearance);
        Dispatcher.Dispatch(Event.OnResponse, m_Signboards);
    }

    /// <summary>Signs go before the player's eyes, not while he reads one.</summary>
    protected override void OnFrame()
    {
        if (m_UpdateSignboardList.Count == 0 || !m_Map.PlayerManager.IsFree)
            return;
        // Only deletions have an effect; other entries are discarded with the list.
        foreach (var update in m_UpdateSignboardList)
            if (update.UpdateType == SignboardForUpdateType.Delete)
                RemoveSignboard(update.SignboardId);
        m_UpdateSignboardList.Clear();
    }

    public void RemoveSignboard(int id)
    {
        // The id is freed at once, while the object lives on until its animation ends. A second
        // call for the same id does nothing.
        if (!m_Signboards.Remove(id, out var sign))
            return;
        Dispatcher.Dispatch(Event.OnRemoveSignBoard, sign.Data);
        sign.Remove();
    }

    public void MoveFloatOrigin()
    {
        foreach (var sign in m_Signboards.Values)
        {
            sign.Place();
            Dispatcher.Dispatch(MapSignboard.Event.MoveFloatOrigin, sign.Data);
        }
    }

    /// <summary>
    /// Destroys the signs at once, without the animation that RemoveSignboard plays.
    /// </summary>
    public void DestroyAll()
    {
        foreach (var sign in m_Signboards.Values)
            sign.Object.Destroy();
        m_Signboards.Clear();
        Dispatcher.Dispatch(Event.DestroyAll);
    }
}
