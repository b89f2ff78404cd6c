using Quorix.SimpleEvent;

namespace Brevant.Live;

/// An ornament for one performer, in a tab.
public record OrnamentRow(string CategoryName, OrnamentData Data, int PellomaId, IDispatcher Dispatcher)
{
    public enum DispState
    {
        /// The shop offers it.
        None = 0,

        /// Already paid for on this performer in this live.
        Enable = 1,
        Wearing = 2,

        /// The player holds it.
        UserGift = 3,
    }

    /// The player has put it on her from this list.
    public bool WasWorn { get; init; }

    public bool IsPaid => WasWorn || Data.IsUsed(PellomaId);

    public DispState WearState =>
        Data.IsWearing(PellomaId) ? DispState.Wearing
        : IsPaid ? DispState.Enable
        : Data.ShopItem is not null ? DispState.None
        : DispState.UserGift;
}
