/*
 * Follows what one performer wears through events alone, without a server or a screen: the
 * dispatcher carries PutOn and PutOff to the control of performer 1, and a shop row built from
 * that control tells the state.
 */
using Brevant.Live;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Tests.Game.Live;

public class PaidOrnamentTests
{
    /// <summary>He has put on her what was his own, and taken it off again.</summary>
    [Fact]
    public void What_she_has_worn_costs_nothing_in_the_shop()
    {
        var dispatcher = new EventDispatcher<EventHandlerAttribute>();
        using var worn = new OrnamentIdControl(1, dispatcher);
        var hat = new OrnamentItem { OrnamentItemId = 16, OrnamentType = OrnamentType.Accessory };
        // A new row at each call, so that the state is that of this moment.
        OrnamentRow InShop(int performer) =>
            new("", new OrnamentSingleData(worn, hat, null, new ShopItem(), null), performer, dispatcher);
        Assert.Equal(OrnamentRow.DispState.None, InShop(1).WearState);

        dispatcher.Dispatch(
            OrnamentIdControl.RecieveEvent.PutOn,
            new OrnamentIdControl.EventParam
            {
                pellomaId = 1,
                type = OrnamentType.Accessory,
                id = 16,
            }
        );
        Assert.Equal(OrnamentRow.DispState.Wearing, InShop(1).WearState);
        dispatcher.Dispatch(
            OrnamentIdControl.RecieveEvent.PutOff,
            new OrnamentIdControl.EventParam { pellomaId = 1, type = OrnamentType.Accessory }
        );

        Assert.Equal(OrnamentRow.DispState.Enable, InShop(1).WearState);
        // Performer 2 is asked through the same control and dispatcher, and yet her row stays at
        // None.
        Assert.Equal(OrnamentRow.DispState.None, InShop(2).WearState);
    }
}
