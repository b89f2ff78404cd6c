using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The state in which a treasure box is opened, from the tap on its button until the player has seen what was in it.</summary>
public class MapStateMainOpenTreasure : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,

        /// <summary>With a `UIMapTreasureBox.Param`.</summary>
        OpenUI = 2,
        Close = 3,
        OpenRewardLessQuestTreasure = 4,
    }

    /// <summary>Quests that have a new goal because of what the box held.</summary>
    Quest[] m_ProgressQuests = [];

    /// <summary>The quest that the player has chosen as his destination.</summary>
    Quest? m_DestinationQuest;

    protected override void OnStart() => m_Dispatcher.Dispatch(Event.Start);

    protected override void OnFinish() => m_Dispatcher.Dispatch(Event.Finish);

    [EventHandler(Event.OpenUI)]
    void OpenUI(UIMapTreasureBox.Param param)
    {
        m_ProgressQuests = param.ProgressQuests;
        m_Stacker.Push<UIMapTreasureBox>(UIMapTreasureBox.AssetPath, param, _ =>
            SoundManager.I.PlaySe(
                param.ClearedRewardlessQuests.Length > 0 ? SoundId.SE.MapQuestClear : SoundId.SE.MapTreasureOpenUI
            )
        );
    }

    /// <summary>If a quest has a new goal, shows it, as after reading the quest's sign.</summary>
    [EventHandler(MapTreasureBoxManager.Event.AllCloseTreasureUI)]
    void OnAllCloseTreasureUI()
    {
        if (m_ProgressQuests is not [var quest, ..])
        {
            m_Dispatcher.Dispatch(Event.Close);
            return;
        }
        Blur(true);
        m_Dispatcher.Dispatch(
            MapQuestManager.ReceiveEvent.RequestOpenDetailCurrentLatLng,
            new UIMapQuestDetailParam
            {
                Dispatcher = m_Dispatcher,
                Quest = quest,
                GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
                IsDiscoverQuest = true,
                DiscoverAnimation = quest.IsMysteryQuest,
                DiscoverText = quest.OpenText,
                OnClickSetDestination = chosen => m_DestinationQuest = chosen,
            }
        );
    }

    [EventHandler(MapQuestManager.Event.CompleteCloseQuestDetail)]
    void OnCloseQuestDetail()
    {
        if (m_ProgressQuests.Length == 0)
            return;
        m_ProgressQuests = [];
        if (m_DestinationQuest is { } quest)
            m_Dispatcher.Dispatch(
                MapQuestManager.ReceiveEvent.OnProgressQuest,
                new MapQuestManager.ProgressQuestParam
                {
                    ProgressQuestLocation = new QuestLocation
                    {
                        QuestId = quest.QuestId,
                        Quest = quest,
                        Latitude = quest.Latitude,
                        Longitude = quest.Longitude,
                    },
                    OnCompleteMiniMapProcess = () => { },
                }
            );
        m_DestinationQuest = null;
        Blur(false);
        m_Dispatcher.Dispatch(Event.Close);
    }
}
