using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>An ornament for one performer, in a tab.</summary>
public record OrnamentRow(string CategoryName, OrnamentData Data, int PellomaId, IDispatcher Dispatcher)
{
    public enum DispState
    {
        /// <summary>The shop offers it.</summary>
        None = 0,

        /// <summary>Already paid for on this performer in this live.</summary>
        Enable = 1,
        Wearing = 2,

        /// <summary>The player holds it.</summary>
        UserGift = 3,
    }

    public bool IsPaid => Data.IsUsed(PellomaId) || Data.Ctrl.WasPutOn(Data.Id, PellomaId);

    public DispState WearState =>
        Data.IsWearing(PellomaId) ? DispState.Wearing
        : IsPaid ? DispState.Enable
        : Data.ShopItem is not null ? DispState.None
        : DispState.UserGift;
}
