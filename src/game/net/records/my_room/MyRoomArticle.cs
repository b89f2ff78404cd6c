namespace Brevant.Net;

/// <summary>The values by which the room's lists are sorted.</summary>
public interface IMyRoomSortElement
{
    int ThemeValue { get; }
    int AmountValue { get; }
    int AreaValue { get; }
    int IDValue { get; }
}

/// <summary>A piece of furniture or a decoration as a list shows it. Its master record is looked up once.</summary>
[Serializable]
public abstract class MyRoomArticle
{
    [NonSerialized]
    MyRoomObject? m_object;

    [NonSerialized]
    MyRoomDecoration? m_decoration;

    public abstract bool IsObject { get; }

    /// <summary>The id of the master record.</summary>
    protected abstract uint MasterId { get; }

    public string AssetPath => $"MyRoom/{(IsObject ? "Object" : "Decoration")}/Thumb/{MasterId}";

    public MyRoomObject? Object => GetObjectData(MasterId);
    public MyRoomDecoration? Decoration => GetDecorationData(MasterId);

    public MyRoomObject? GetObjectData(uint id) => m_object ??= MasterDataManager.I.FindMyRoomObject(id);

    public MyRoomDecoration? GetDecorationData(uint id) =>
        m_decoration ??= MasterDataManager.I.FindMyRoomDecoration(id);

    int[] Categories => IsObject ? Object!.ShopItemCategoies : Decoration!.ShopItemCategoies;

    /// <summary>A bit for each shop category, the first for category 1.</summary>
    public int Category => CalcCategory(Categories);
    public int CategoryTop => Categories[0];

    public static int CalcCategory(int[] categories) => categories.Sum(category => 1 << category - 1);

    public bool ContainsCategory(int category) => (Category & 1 << category - 1) != 0;

    public int[] ThemeIDs => IsObject ? Object!.ThemeIds : Decoration!.ThemeIds;
    public int ThemeID => ThemeIDs.FirstOrDefault();
    public int ThemeValue => ThemeID;

    /// <summary>Cells of the floor. Decorations come after all furniture.</summary>
    protected int AreaOr(int decoration) => IsObject ? Object!.Width * Object.Depth : decoration;
}
