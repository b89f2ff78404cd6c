namespace Brevant.Live;

public class UILiveStacker
{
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
}
