/*
 * Merges the player's gifts and the wearable ornaments into one sorted list. Each row holds one of
 * the two and leaves the other null, and the cell and the sorting tell them apart by that.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The list of the player's own gifts, and of the items that the chosen performer can wear.</summary>
public class UILiveUserGiftSelectDisplay : GiftSelectList<UILiveUserGiftSelectDisplay.DisplayData>
{
    /// <summary>Either a gift or an ornament.</summary>
    public record DisplayData(GiftData? GiftData, OrnamentRow? Ornament, IDispatcher Dispatcher)
    {
        /// <summary>
        /// The gift is asked first; a row with neither would throw here.
        /// </summary>
        public bool IsNew => GiftData?.IsNew ?? Ornament!.Data.IsNew();
        public int Id => GiftData?.GiftItemId ?? Ornament!.Data.Id;
    }

    [NonSerialized]
    IDispatcher m_Dispatcher;

    protected override int CellCount => 24;

    public void Setup(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    /// <summary>
    /// Gifts with an amount of 0 are left out. False sorts before true, so gifts precede ornaments;
    /// then come live-limited ones, new ones and lower ids. Gifts 3, 7 (new) and 9 (limited) with
    /// ornament 1 give 9, 7, 3, 1.
    /// </summary>
    public int Show(
        string categoryName,
        IEnumerable<GiftData> gifts,
        IEnumerable<OrnamentData> ornaments,
        int pellomaId,
        float scrollPosition
    ) =>
        Show(
            [
                .. gifts
                    .Where(gift => gift.UserGiftItem!.Amount > 0)
                    .Select(gift => new DisplayData(gift, null, m_Dispatcher))
                    .Concat(
                        ornaments
                            .Where(data => data.CanWear(pellomaId))
                            .Select(data => new OrnamentRow(categoryName, data, pellomaId, m_Dispatcher))
                            .Select(row => new DisplayData(null, row, m_Dispatcher))
                    )
                    .OrderBy(row => row.GiftData is null)
                    .ThenByDescending(row => row.GiftData?.IsLiveLimited == true)
                    .ThenByDescending(row => row.IsNew)
                    .ThenBy(row => row.Id),
            ],
            scrollPosition
        );
}
