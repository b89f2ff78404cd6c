namespace Brevant.Net;

/// <summary>A piece of furniture.</summary>
[Serializable]
[InTable("furniture", "MyRoomObjectId Category Width Depth ThemeId")]
public class MyRoomObject
{
    public uint MyRoomObjectId;

    /// <summary>Counted from 1.</summary>
    public int[] ShopItemCategoies;
    public string Name;
    public int ThemeId;
    public int[] ThemeIds;
    public MyRoomObjectCategory Category;

    /// <summary>Width, depth and height in floor cells.</summary>
    public byte Width;
    public byte Height;
    public byte Depth;

    /// <summary>For each cell of its top, whether things can stand there.</summary>
    public bool[] TopDeploymentFlags;
    public bool CanSell;
    public bool CanDeploymentPelloma;
    public int GroupId;
    public string Color;
    public DateTime StartAt;
    public DateTime EndAt;

    public bool IsExistMapping => TopDeploymentFlags is { Length: > 0 };
    public bool IsRug => Category == MyRoomObjectCategory.Rug;
    public bool IsWall => Category is MyRoomObjectCategory.Wall or MyRoomObjectCategory.WallRug;
    public bool IsWallRug => Category == MyRoomObjectCategory.WallRug;
    public bool IsUnder => Category == MyRoomObjectCategory.Under;
    public bool IsUpper => Category == MyRoomObjectCategory.Upper;

    /// <summary>True for objects that replace a fixed part of a building, such as its clerk.</summary>
    public bool IsReplaceCategory => (int)Category > 99;

    public bool IsWidthEven => Width % 2 == 0;
    public bool IsWidthOdd => !IsWidthEven;
    public bool IsDepthEven => Depth % 2 == 0;
    public bool IsDepthOdd => !IsDepthEven;
    public bool IsAreaEven => (Width + Depth) % 2 == 0;
    public bool IsAreaOdd => !IsAreaEven;

    /// <summary>The robot itself stands in the room as this object.</summary>
    public bool IsActor => MyRoomObjectId == 1210001;
}

public enum MyRoomObjectCategory
{
    Ornament = 1,
    Rug = 2,
    Wall = 3,
    Under = 4,
    Upper = 5,
    WallRug = 6,
    Clerk = 101,
    Doorway = 102,
    GameMachine = 103,
}
