namespace Brevant.Net;

/// A piece of furniture.
[Serializable]
public class MyRoomObject
{
    public uint MyRoomObjectId;
    /// Counted from 1.
    public int[] ShopItemCategoies;
    public string Name;
    public int ThemeId;
    public int[] ThemeIds;
    public MyRoomObjectCategory Category;
    /// In floor cells, as all three.
    public byte Width;
    public byte Height;
    public byte Depth;
    /// For each cell of its top, whether things can stand there.
    public bool[] TopDeploymentFlags;
    public bool CanSell;
    public bool CanDeploymentPelloma;
    public int GroupId;
    public string Color;
    public DateTime StartAt;
    public DateTime EndAt;
}

public enum MyRoomObjectCategory { Ornament = 1, Rug = 2, Wall = 3, Under = 4, Upper = 5, WallRug = 6, Clerk = 101, Doorway = 102 }
