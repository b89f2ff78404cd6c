/*
 * Takes in talks from user data updates and from `ReceiveEvent`, and passes them to
 * `MapCommonEventManager` to be played. A talk with `IsPlayTimingControl` is announced and kept
 * until `PlayReserveEvent` or `SkipReserveEvent` names its type; the others play at once, unless
 * their type is registered as once-only and has already played. `FinishGeneralEvent` follows a
 * skipped talk too, so listeners can wait for it either way.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Plays the talks that the server sends along with its answers. Some of them wait until the map asks for their type.</summary>
public class MapGeneralEventManager : Component, IUserDataSetListener
{
    public enum ReceiveEvent
    {
        /// <summary>With a `MapGeneralTalk`; the other events with its `MapGeneralTalkType`.</summary>
        ReceiveEvent = 0,
        RegisterOncePlayType = 2,
        UnRegisterOncePlayType = 3,
        PlayReserveEvent = 4,
        SkipReserveEvent = 5,
    }

    public enum Event
    {
        /// <summary>Both with the talk.</summary>
        ReceiveGeneralEvent = 0,
        FinishGeneralEvent = 1,
    }

    IDispatcher? m_Dispatcher;

    /// <summary>One of each type at most.</summary>
    readonly List<MapGeneralTalk> m_ReserveTalks = [];

    /// <summary>Talks that play only once while a screen is open, and whether each has played.</summary>
    readonly Dictionary<MapGeneralTalkType, bool> m_OncePlayTypes = [];

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
        if (UserManager.IsValid())
            UserManager.I.RegisterUserDataSetListener(this);
    }

    protected override void OnDestroyed()
    {
        // The manager may be gone before this component, hence the check.
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        foreach (var talk in dataSet.MapGeneralTalkList ?? [])
            OnReceiveEvent(talk);
    }

    [EventHandler(ReceiveEvent.ReceiveEvent)]
    void OnReceiveEvent(MapGeneralTalk? talk)
    {
        if (talk is null)
            return;
        if (talk.IsPlayTimingControl)
        {
            // A second talk of a waiting type is dropped without an announcement, so a type alone
            // is enough to find the talk later.
            if (m_ReserveTalks.Exists(waiting => waiting.Type == talk.Type))
                return;
            m_ReserveTalks.Add(talk);
            m_Dispatcher!.Dispatch(Event.ReceiveGeneralEvent, talk);
            return;
        }
        // Types that nobody registered aren't in the dictionary and play every time.
        if (m_OncePlayTypes.TryGetValue(talk.Type, out var hasPlayed))
        {
            if (hasPlayed)
                return;
            m_OncePlayTypes[talk.Type] = true;
        }
        m_Dispatcher!.Dispatch(Event.ReceiveGeneralEvent, talk);
        Play(talk);
    }

    /// <summary>
    /// The lifetime counts from here, not from the talk's arrival, so waiting in reserve uses up
    /// none of it. A negative `Ttl` means no expiry. The finish callback also runs when the script
    /// can't be loaded.
    /// </summary>
    void Play(MapGeneralTalk talk) =>
        m_Dispatcher!.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(
                talk.AssetPath,
                () => m_Dispatcher.Dispatch(Event.FinishGeneralEvent, talk),
                lifeTime: talk.Ttl
            )
        );

    /// <summary>
    /// Removes the talk as it returns it, so a second request for the same type finds null and does
    /// nothing.
    /// </summary>
    MapGeneralTalk? TakeReserved(MapGeneralTalkType type)
    {
        var talk = m_ReserveTalks.Find(waiting => waiting.Type == type);
        if (talk is not null)
            m_ReserveTalks.Remove(talk);
        return talk;
    }

    [EventHandler(ReceiveEvent.PlayReserveEvent)]
    void PlayReserveEvent(MapGeneralTalkType type)
    {
        if (TakeReserved(type) is { } talk)
            Play(talk);
    }

    [EventHandler(ReceiveEvent.SkipReserveEvent)]
    void SkipReserveEvent(MapGeneralTalkType type)
    {
        if (TakeReserved(type) is { } talk)
            m_Dispatcher!.Dispatch(Event.FinishGeneralEvent, talk);
    }

    /// <summary>
    /// Registering a type again keeps its played mark; only unregistering clears it, after which
    /// the type can play once more.
    /// </summary>
    [EventHandler(ReceiveEvent.RegisterOncePlayType)]
    void IndividualPause(MapGeneralTalkType type) => m_OncePlayTypes.TryAdd(type, false);

    [EventHandler(ReceiveEvent.UnRegisterOncePlayType)]
    void IndividualResume(MapGeneralTalkType type) => m_OncePlayTypes.Remove(type);
}
