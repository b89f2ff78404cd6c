public class MapUIManager
{
    public enum ReceiveEvent
    {
        ShowRoot = 0,
        ShowStacker = 1,
        OpenPauseMenu = 2,
        OpenMenu = 3,
        OpenLiveMenu = 4,
        OpenOption = 5,
        OpenYellBook = 6,
        OpenReOpenUI = 7,
        OpenScrollDialog = 8,
    }

    public enum Event
    {
        CloseContact = 0,
        ShowStacker = 1,
        OnPauseMenuActive = 2,
        OnPauseMenuCompleteClose = 3,
    }
}
