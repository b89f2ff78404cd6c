/*
 * Only scopes the event id for a changed active branch.
 */
namespace Quorix.Pelloma;

public class BranchIndexTrackPlayer
{
    public enum Event
    {
        ChangeActiveBeanBranch = 0,
    }
}
