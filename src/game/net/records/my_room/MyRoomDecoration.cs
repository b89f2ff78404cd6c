/*
 * Describes one covering for a room; MyRoomArticle looks it up by id and reads its categories and
 * themes for sorting and filtering.
 */
namespace Brevant.Net;

/// <summary>A wallpaper or a floor.</summary>
[Serializable]
[InTable("decorations", "MyRoomDecorationId Type ThemeId")]
public class MyRoomDecoration
{
    public uint MyRoomDecorationId;
    /// <summary>
    /// Needs at least one entry, as MyRoomArticle.CategoryTop reads the first. Entries must not
    /// repeat, because their bits are summed: 1 and 3 give 1 + 4 = 5, but 2 twice gives 4, the bit
    /// of category 3.
    /// </summary>
    public int[] ShopItemCategoies;
    public string Name;
    public int ThemeId;
    /// <summary>
    /// MyRoomArticle takes the first entry as the theme to sort by; an empty array gives 0, a null
    /// one throws.
    /// </summary>
    public int[] ThemeIds;
    public MyRoomDecorationType Type;
    public bool CanSell;
    public int GroupId;
    public string Color;
    public DateTime StartAt;
    public DateTime EndAt;
}

public enum MyRoomDecorationType
{
    Wallpaper = 2,
    Floor = 3,
}
