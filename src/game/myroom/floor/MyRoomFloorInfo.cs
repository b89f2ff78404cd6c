namespace Brevant;

/// What the player can do with one block of the floor.
public class MyRoomFloorInfo
{
    public int Index;

    /// True for blocks that are open from the start and stay so.
    public bool IsFix;
    public bool IsOpen;

    /// The block can be opened, since it touches an open one.
    public bool IsPlusEnable;

    /// The block can be closed.
    public bool IsMinusEnable;

    /// The block is connected to those that stay, while others are chosen to be closed.
    public bool IsLink;
    public bool IsCheck;
}
