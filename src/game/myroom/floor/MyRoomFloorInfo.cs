namespace Brevant;

/// What the player can do with one block of the floor.
public class MyRoomFloorInfo
{
    public int Index;

    /// Open from the start, for good.
    public bool IsFix;
    public bool IsOpen;

    /// It can be opened, since it touches an open one.
    public bool IsPlusEnable;

    /// It can be closed.
    public bool IsMinusEnable;

    /// While blocks are chosen to be closed: it is connected to those that stay.
    public bool IsLink;
    public bool IsCheck;
}
