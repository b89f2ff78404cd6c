namespace Brevant;

/// Says over the town's menu that the room is still locked, as the home does.
public class UIMapMyRoomLockedToast : UIHomeMyRoomLockedToast
{
    public static new readonly string AssetPath = "UI/UIMapMyRoomLockedToast";
}
