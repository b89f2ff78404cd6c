public class MapStateMain
{
    public enum Event
    {
        ShowHUDStatus = 0,
        EnableDiscover = 1,
        DisableDiscover = 2,
        CloseCustomUI = 6,
        ChangeSubTransition = 7,
        EndMain = 8,
        ShowPlayer = 9,
        PlayStory = 10,
        OnEndCloseConsumeUI = 11,
        CreateDungeonTreasure = 12,
        UseBoostItem = 14,
        OpenItemList = 15,
        RequestEscapeDungeon = 16,
        PlayJetPack = 17,
        RecoverEffect = 18,
        ResetDiscover = 19,
        DefaultStartEventCheck = 20,
    }

    public enum SubTransition
    {
        Default = 0,
        Drop = 1,
        RankUp = 2,
        UIPopUp = 3,
        Tent = 4,
        Pause = 5,
        Custom = 6,
        Facility = 7,
        MiniGame = 8,
        Fishing = 9,
        QuestResult = 10,
        RegionChange = 11,
        OpenTreasure = 12,
        AlterDirection = 13,
        Help = 14,
        StaminaTutorial = 15,
    }

    public enum ReceiveEvent
    {
        ChangeSubState = 0,
        PushSubState = 1,
        BackSubState = 2,
        GoToDestination = 3,
        OpenReOpenUI = 4,
        CloseReOpenUI = 5,
        OpenPopUpUI = 6,
        ClosePopUpUI = 7,
    }

    public enum ItemEvent
    {
        UseStaminaRecoverItem = 0,
        UseTeleportItem = 1,
        TeleportEnd = 2,
    }
}
