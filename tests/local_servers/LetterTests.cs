using Brevant.Net;

namespace Tests.LocalServers;

public sealed class LetterTests : OneUserTests
{
    [Fact]
    public void A_letter_takes_the_postcard_that_it_names()
    {
        var theme = game.Send(new LetterLetterSettingListApi())!.LetterSettings[0];
        var letter = new LetterSendApi { Param = { LetterSettingId = theme.LetterSettingId, Message = "元気ですか" } };
        Assert.Null(game.Send(letter));

        Call().Hand(theme.CostItem, "");
        AssertGets(
            () =>
            {
                Assert.NotNull(game.Send(letter));
                return [];
            },
            theme.CostItem
        );
    }
}
