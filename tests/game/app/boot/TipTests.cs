/*
 * Checks how TipsController.Choose picks five pages: a tip given as the first one leads, and the
 * others are those with the lowest Priority numbers.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.App.Boot;

public class TipTests
{
    [Fact]
    public void A_preferred_tip_comes_first_and_the_most_important_others_follow()
    {
        // Names and priorities run together from 1 to 7, so a page's name tells its priority.
        List<Tip> tips =
        [
            .. Enumerable
                .Range(1, 7)
                .Select(i => new Tip
                {
                    Id = i,
                    AssetId = $"{i}",
                    Priority = i,
                }),
        ];
        var preferred = new Tip
        {
            Id = 8,
            AssetId = "new",
            Priority = 1,
        };

        var pages = TipsController.Choose([.. tips, preferred], [preferred], preferred);
        Assert.Equal("new", pages[0]);
        // Sorted first, because the choice of the others is checked here and not their order.
        Assert.Equal(["1", "2", "3", "4"], pages[1..].Order());
        Assert.Equal(
            ["1", "2", "3", "4", "new"],
            TipsController.Choose([.. tips, preferred], [preferred], null).Order()
        );
        Assert.Equal(["1", "2", "3", "4", "5"], TipsController.Choose(tips, [], null).Order());
    }
}
