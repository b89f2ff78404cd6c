namespace Brevant;

public class UIMyRoomEdit
{
    public enum Event
    {
        PanelStore = 0,
        PanelCancel = 1,
        PanelDecide = 2,
        PanelRotate = 3,
        Exit = 4,
        Unlock = 5,
        Change = 6,
        ShopList = 7,
        StoreList = 8,
        TouchActor = 9,
        AR = 10,
        Photo = 11,
        NameChange = 12,
        Help = 13,
    }
}
