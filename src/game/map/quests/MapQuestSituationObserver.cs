using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Knows whether the player only walks, so that quests don't interrupt anything.</summary>
public class MapQuestSituationObserver : IDisposable
{
    public enum ReceiveEvent
    {
        /// <summary>With the talk's type.</summary>
        OnCompleteGeneralTalkPostProcess = 0,
        OnStartPlayerStartInAnimation = 1,
        OnCompletePlayerStartInAnimation = 2,

        /// <summary>With the sub-state that will follow.</summary>
        LockSubStateCondition = 3,

        // The following events are sent with true when something begins, and with false when it ends.
        ActiveRadioTutorial = 4,
        ActiveOpenQuestMapSave = 5,
        ActiveDestructLegProcess = 6,
    }

    readonly MapManager m_Map;
    bool m_IsActiveMapSave,
        m_IsLearningToFish;

    public MapQuestSituationObserver(MapManager map)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
    }

    public void Dispose() => m_Map.Dispatcher.Unbind(this);

    /// <summary>True when the lesson about the radio comes next.</summary>
    public bool IsPlayRadioTutorial => MapRadioManager.IsTutorialPlayTiming;

    /// <summary>True while a quest may start a talk or a screen.</summary>
    public bool CanPlayQuestEvent =>
        m_Map.IsUndisturbed && !(m_IsActiveMapSave || m_IsLearningToFish || IsPlayRadioTutorial);

    [EventHandler(ReceiveEvent.ActiveOpenQuestMapSave)]
    void ActiveOpenQuestMapSave(bool isActive) => m_IsActiveMapSave = isActive;

    // The talk about the first fish is followed by the tutorial about fishing, which reports its end itself.

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk) =>
        m_IsLearningToFish |= talk.Type == MapGeneralTalkType.FirstTimeNearFish;

    [EventHandler(ReceiveEvent.OnCompleteGeneralTalkPostProcess)]
    void OnCompleteGeneralTalkPostProcess() => m_IsLearningToFish = false;
}
