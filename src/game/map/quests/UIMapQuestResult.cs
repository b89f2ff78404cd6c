public class UIMapQuestResult
{
    public enum Event
    {
        Close = 0,
        GetMyRoomCatalog = 1,
        ShowRewardPartsConfirm = 2,
    }
}
