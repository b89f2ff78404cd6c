public class MapQuestSituationObserver
{
    public enum ReceiveEvent
    {
        OnCompleteGeneralTalkPostProcess = 0,
        OnStartPlayerStartInAnimation = 1,
        OnCompletePlayerStartInAnimation = 2,
        LockSubStateCondition = 3,
        ActiveRadioTutorial = 4,
        ActiveOpenQuestMapSave = 5,
        ActiveDestructLegProcess = 6,
    }
}
