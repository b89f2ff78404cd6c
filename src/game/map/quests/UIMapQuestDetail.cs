public class UIMapQuestDetail
{
    public enum Event
    {
        GoToMiniMap = 0,
        Close = 1,
        Destroy = 2,
        GetMyRoomCatalog = 3,
        ShowRewardPartsConfirm = 4,
        SetDestination = 5,
    }
}
