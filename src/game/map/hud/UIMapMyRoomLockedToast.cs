using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Says over the town's menu why the room, or another of its ways, is still locked.</summary>
public class UIMapMyRoomLockedToast : UIHomeMyRoomLockedToast
{
    public static new readonly string AssetPath = "UI/UIMapMyRoomLockedToast";

    public class Param : UIStacker.DefaultParam
    {
        public MessageId.CommonData Reason;
    }

    protected override MessageId.CommonData ReasonOf(UIStacker.DefaultParam? param) =>
        param is Param toast ? toast.Reason : base.ReasonOf(param);
}
