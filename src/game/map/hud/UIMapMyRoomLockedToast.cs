using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Says over the town's menu that the room is still locked, as the home does.</summary>
public class UIMapMyRoomLockedToast : UIHomeMyRoomLockedToast
{
    public static new readonly string AssetPath = "UI/UIMapMyRoomLockedToast";

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>True when the story has come so far that the next visit at home opens the room.</summary>
        public bool OpensAtHome;
    }

    protected override MessageId.CommonData ReasonOf(UIStacker.DefaultParam? param) =>
        param is Param { OpensAtHome: true } ? MessageId.CommonData.MyRoomOpensAtHomeLabel : base.ReasonOf(param);
}
