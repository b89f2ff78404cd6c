/*
 * Holds the keys for a vote's back button; UILiveBackButton sends ChangePosition.
 */
namespace Brevant.Live;

public class UILiveVoteBackButton
{
    public enum ReceiveEvent
    {
        SetActive = 0,
        Resume = 1,
        Stop = 2,
        ChangePosition = 3,
    }
}
