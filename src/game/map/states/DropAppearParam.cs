public class DropAppearParam
{
    public MapPlayerDropController.DropParam DropParam;
    public bool ExistsClearedQuest;
}
