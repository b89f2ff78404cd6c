/*
 * Scopes the event keys 0 to 6 under `LiveTrack`, which has no state or logic itself.
 */
namespace Brevant.Live;

public class LiveTrack
{
    public enum Event
    {
        EntryTapCheer = 0,
        TotalTapCheer = 1,
        ChangeState = 2,
        UpdateInformation = 3,
        ActiveInformation = 4,
        Talking = 5,
        ForcePerfectScore = 6,
    }
}
