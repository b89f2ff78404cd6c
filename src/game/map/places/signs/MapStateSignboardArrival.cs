/*
 * Asks the server what a sign says, shows it, and puts what it opens on the map as the robot
 * leaves. OnStart chooses between the story and the quest request, and both answers become a
 * Message. Show turns that into a quest detail or a hint, whose closing events lead on to Close.
 * Close dispatches the contents of the message and returns to the main state. m_Message and
 * m_DestinationQuest carry the answer and the player's choice between these callbacks.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.Net;
using Quorix.SimpleEvent;

public class MapStateSignboardArrivalParam
{
    public Signboard Signboard;

    /// <summary>The robot's position.</summary>
    public double Latitude,
        Longitude;

    /// <summary>The episode that leads to this sign; 0 when the sign belongs to a quest.</summary>
    public int EpisodeId;
}

/// <summary>The state in which the robot reads a sign. The sign tells of a quest, and what the quest needs appears on the map.</summary>
public class MapStateSignboardArrival : MapState, IRequireParameter<MapStateSignboardArrivalParam>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        MovePlayerPos = 2,
        CreateDungeon = 3,
        CreateTreasure = 4,

        /// <summary>With the player's current episode, or null.</summary>
        ResetEpisodeDestination = 5,

        /// <summary>With the signs to which this one leads.</summary>
        CreateSignboards = 6,
    }

    const string QuestHintTexturePath = "Textures/Map/Quest/",
        EpTutorialEventPath = "Tutorial/Scripts/Quest/TalkQuestOpen_04";

    /// <summary>The text of a sign, in the same form for those of the story and of quests.</summary>
    record Message(string Text, string? Picture, Quest? Quest, bool IsOfStory)
    {
        /// <summary>
        /// Null means that no dungeon event is sent. An empty array is still dispatched, unlike
        /// empty treasures or signs.
        /// </summary>
        public NamedAreaCommon[]? Dungeons { get; init; }
        public SpawnLocation[] Bosses { get; init; } = [];
        public Treasure[] Treasures { get; init; } = [];
        public QuestLocation[] Places { get; init; } = [];
        public Signboard[] Signs { get; init; } = [];
        public MainEpisode? NextEpisode { get; init; }
    }

    /// <summary>
    /// Null until Show has run. Close takes null to mean that the request failed and there is
    /// nothing to place.
    /// </summary>
    Message? m_Message;
    /// <summary>
    /// The goal picked in the quest detail; null if the player picked none, or if it matches no
    /// entry in the message's Places.
    /// </summary>
    QuestLocation? m_DestinationQuest;

    public MapStateSignboardArrivalParam Parameter { get; set; }

    bool IsOfStory => Parameter.EpisodeId > 0;

    protected override Telling Lets => IsOfStory ? Telling.Scenes : Telling.Nothing;

    protected override void OnStart()
    {
        // Cleared before the request, or a failed one would make Close dispatch the contents of an
        // earlier sign.
        m_Message = null;
        m_DestinationQuest = null;
        Blur(true);
        if (IsOfStory)
            AskStory();
        else
            AskQuest();
        m_Dispatcher.Dispatch(Event.Start, Parameter);
    }

    /// <summary>Sends a request. If it fails, the robot steps back, and may try again.</summary>
    void Send<TReq, TRes>(Api<TReq, TRes> api, Action<TRes> onSuccess)
        where TReq : class, new()
        where TRes : ResponseBase => NetworkManager.I.Request(api, onSuccess, Close);

    /// <summary>
    /// Lists missing from the answer become empty arrays, so that later steps can loop over them
    /// and read their length; the dungeons stay null on purpose of the check in Close. Of several
    /// opened quests, the first is shown.
    /// </summary>
    void AskQuest() =>
        Send(
            new SignboardShowApi
            {
                Param =
                {
                    SignboardId = Parameter.Signboard.SignboardId,
                    Latitude = Parameter.Latitude,
                    Longitude = Parameter.Longitude,
                },
            },
            answer =>
                Show(
                    new(answer.Text, answer.AssetPath, answer.OpenedQuests?.FirstOrDefault(), false)
                    {
                        Dungeons = answer.NamedAreas,
                        Bosses = answer.SpawnLocations ?? [],
                        Treasures = answer.Treasures ?? [],
                        Places = answer.OpenQuestLocations ?? [],
                        Signs = answer.Signboards ?? [],
                    }
                )
        );

    void AskStory() =>
        Send(
            new EpisodeEndForSignboardApi
            {
                Param =
                {
                    MainEpisodeId = Parameter.EpisodeId,
                    Latitude = Parameter.Latitude,
                    Longitude = Parameter.Longitude,
                },
            },
            answer =>
            {
                SaveData.I.Map.SetStoryReward(answer.TotalDropItems);
                // The robot has arrived, so talk beside the walk ends.
                m_Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Finish);
                // The quest is that of the first open location; without one, Show falls back to
                // the hint. Signs keeps its empty default, so a sign of the story sends no
                // CreateSignboards.
                var message = new Message(
                    answer.Text,
                    answer.AssetPath,
                    answer.OpenQuestLocations?.FirstOrDefault()?.Quest,
                    true
                )
                {
                    Dungeons = answer.NamedAreas,
                    Bosses = answer.SpawnLocations ?? [],
                    Treasures = answer.Treasures ?? [],
                    Places = answer.OpenQuestLocations ?? [],
                    NextEpisode = answer.NextEpisode,
                };
                // Show is the callback of this event, so the message isn't opened before the event
                // calls back.
                m_Dispatcher.Dispatch(
                    MapCommonEventManager.ReceiveEvent.PlayEvent,
                    new MapCommonEventManager.EventParam(EpTutorialEventPath, () => Show(message), isMoveBlock: false)
                );
            }
        );

    void Show(Message message)
    {
        // Stored before any dialog opens, because their callbacks read it.
        m_Message = message;
        // The copy of the quest held by a location is preferred, since the player's choice is
        // later matched against the locations by UniqueId. If the quest has id 5 and a place has
        // QuestId 5, that place's quest is shown; with no such place, the answer's own is. Without
        // a quest, the text appears as a hint, with a picture if one is named.
        if (message.Quest is { } quest)
            OpenQuestDetail(
                Array.Find(message.Places, place => place.QuestId == quest.QuestId)?.Quest ?? quest,
                message.IsOfStory
            );
        else if (string.IsNullOrEmpty(message.Picture))
            OpenHint(message.Text, null);
        else
            ResourceManager
                .I.Load<Sprite>(QuestHintTexturePath + message.Picture)
                .ToFuture()
                .Observe((sprite, _) => OpenHint(message.Text, sprite));
    }

    /// <summary>
    /// Picking a goal only notes it in m_DestinationQuest; CloseQuestDetail reports it later. The
    /// choice of a goal is offered for quest signs whose destination isn't hidden.
    /// </summary>
    void OpenQuestDetail(Quest quest, bool isOfStory) =>
        m_Dispatcher.Dispatch(
            MapQuestManager.ReceiveEvent.RequestOpenDetailCurrentLatLng,
            new UIMapQuestDetailParam
            {
                Dispatcher = m_Dispatcher,
                Quest = quest,
                ShouldShowDestinationUI = !isOfStory && !quest.IsHiddenDest,
                GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
                IsDiscoverQuest = true,
                DiscoverAnimation = quest.Category == QuestCategory.Mystery,
                DiscoverText = quest.OpenText,
                OnClickSetDestination = chosen =>
                    m_DestinationQuest = Array.Find(m_Message!.Places, place =>
                        place.Quest.UniqueId == chosen.UniqueId
                    ),
            }
        );

    void OpenHint(string text, Sprite? sprite) =>
        m_Stacker.Push<UIMapQuestHintDialog>(
            UIMapQuestHintDialog.AssetPath,
            new UIMapQuestHintDialogParam
            {
                Dispatcher = m_Dispatcher,
                Text = text,
                Sprite = sprite,
            }
        );

    /// <summary>
    /// The next step runs as the callback of Pop, after the hint. Only the first place is looked
    /// at, and its quest detail then leads to Close by way of CloseQuestDetail. Signs of the story,
    /// and messages without places, go to Close directly.
    /// </summary>
    [EventHandler(UIMapQuestHintDialog.Event.Close)]
    void CloseQuestHint() =>
        m_Stacker.Pop(() =>
        {
            // If the quest has a new goal, it is shown, as at the quest's first sign.
            if (m_Message is { IsOfStory: false, Places: [{ Quest: { } quest }, ..] })
                OpenQuestDetail(quest, false);
            else
                Close();
        });

    /// <summary>
    /// The chosen goal is reported before Close, while this state is still the current one. Without
    /// a choice, the robot just leaves.
    /// </summary>
    [EventHandler(MapQuestManager.Event.CompleteCloseQuestDetail)]
    void CloseQuestDetail()
    {
        if (m_DestinationQuest is { } place)
            m_Dispatcher.Dispatch(
                MapQuestManager.ReceiveEvent.OnProgressQuest,
                new MapQuestManager.ProgressQuestParam
                {
                    ProgressQuestLocation = place,
                    OnCompleteMiniMapProcess = () => { },
                }
            );
        Close();
    }

    /// <summary>
    /// The common way out, after a quest detail, a hint or a failed request. After a failure
    /// m_Message is null, so the robot only steps back, the blur ends and the main state returns.
    /// </summary>
    void Close()
    {
        m_Dispatcher.Dispatch(Event.MovePlayerPos, Parameter.Signboard);
        Blur(false);
        if (m_Message is { } message)
        {
            // Each kind of content has its own condition. A story answer with null areas, one
            // boss, no treasures and no next episode sends CreateQuestBoss once and
            // ResetEpisodeDestination with null.
            if (message.Dungeons is not null)
                m_Dispatcher.Dispatch(Event.CreateDungeon, message.Dungeons);
            foreach (var boss in message.Bosses)
                m_Dispatcher.Dispatch(MapEnemyManager.ReceiveEvent.CreateQuestBoss, boss);
            if (message.Treasures.Length > 0)
                m_Dispatcher.Dispatch(Event.CreateTreasure, message.Treasures);
            if (message.Signs.Length > 0)
                m_Dispatcher.Dispatch(Event.CreateSignboards, message.Signs);
            // Sent even when the next episode is null, so that listeners learn there is none.
            if (message.IsOfStory)
                m_Dispatcher.Dispatch(Event.ResetEpisodeDestination, message.NextEpisode);
        }
        // Comes last, so the events above are sent before the change of state is asked for.
        Manager.Dispatch(Transition.Main, new MapStateMainParam());
    }
}
