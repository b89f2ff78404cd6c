using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The screens that open over a live.
public class UILiveStacker : Component
{
    public const string AssetPath = "UI/UILiveStacker";

    public enum ReceiveEvent
    {
        Pop = 0,
        PopTutorial = 1,
        OpenProfile = 2,
        OpenArchiveResult = 3,
        OpenGiftResult = 4,
        OpenGiftConfirm = 5,
        OpenOrnamentConfirm = 6,
        OpenRewardList = 7,
        OpenAnnouncement = 8,
        ReOpenUI = 9,
        OpenTutorial = 10,
        OpenWorldSettingTutorial = 11,
    }

    public static IFuture<UILiveStacker> Create(Transform parent, IDispatcher dispatcher, LiveInfo? liveInfo) =>
        UIManager.I.CreateUI<UILiveStacker>(AssetPath, parent);

    public bool Escape() => false;
}
