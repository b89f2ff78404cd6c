namespace Brevant;

/// <summary>What the player can do with one block of the floor.</summary>
public class MyRoomFloorInfo
{
    public int Index;

    /// <summary>True for blocks that are open from the start and stay so.</summary>
    public bool IsFix;
    public bool IsOpen;

    /// <summary>The block can be opened, since it touches an open one.</summary>
    public bool IsPlusEnable;

    /// <summary>The block can be closed.</summary>
    public bool IsMinusEnable;

    /// <summary>The block is connected to those that stay, while others are chosen to be closed.</summary>
    public bool IsLink;
    public bool IsCheck;
}
