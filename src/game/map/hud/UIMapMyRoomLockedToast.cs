namespace Brevant;

/// Says the same as the home's, over the town's menu.
public class UIMapMyRoomLockedToast : UIHomeMyRoomLockedToast
{
    public static new readonly string AssetPath = "UI/UIMapMyRoomLockedToast";
}
