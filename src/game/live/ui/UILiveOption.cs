/*
 * Holds the keys for moving, closing and hiding the option panel, and one for its TV background
 * change.
 */
namespace Brevant.Live;

public class UILiveOption
{
    public enum ReceivedEvent
    {
        SetSettingButtonY = 0,
        ResetSettingPosition = 1,
        SetActiveVoice = 2,
        Close = 3,
        OpenApproveCallInstant = 4,
        CloseApproveCallInstant = 5,
        Hide = 6,
    }

    public enum Event
    {
        OnChangeTvBack = 0,
    }
}
