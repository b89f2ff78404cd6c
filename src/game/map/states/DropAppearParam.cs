public class DropAppearParam
{
    public MapPlayerDropController.DropParam DropParam;
    public bool ExistsClearedQuest;

    /// <summary>True if a new rank, a quest's result or the way out of a dungeon comes next.</summary>
    public bool IsFollowed;
}
