using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class LetterTests : OneUserTests
{
    [Fact]
    public void A_letter_takes_the_postcard_that_it_names()
    {
        var theme = game.Send(new LetterLetterSettingListApi())!
            .LetterSettings.First(theme => theme.ThemeType == LetterSettingThemeType.Image);
        // As long as the game's field lets it be.
        var message = string.Concat(Enumerable.Repeat("🎉", 40));
        var letter = new LetterSendApi { Param = { LetterSettingId = theme.LetterSettingId, Message = message } };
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

    /// A letter that greets the player leads away from the home: what else is new waits until he is back, and comes once.
    [Fact]
    public void After_a_mornings_letter_come_the_months_result_and_the_news()
    {
        var clock = host.Game.Clock;
        clock.Now = new DateTime(2026, 12, 30, 9, 0, 0);
        var call = Call();
        Medals.Add(host.Game.Store, call.UserId, 1, Medals.Deed.Watch, 1);
        Fans.AddPoints(host.Game.Store, call.UserId, 1, clock.Now, 9000);
        Assert.Equal(GiftMessageCategory.Public, Visit().UserGiftMessage.Category);
        clock.Now = new DateTime(2027, 1, 1, 9, 0, 0);

        var visits = Enumerable.Range(0, 3).Select(_ => Visit()).ToArray();

        Assert.True(visits[0].UserGiftMessage.IsFirstPriority);
        Assert.Equal([0, 1, 0], visits.Select(visit => visit.PellomaRankingResults?.Length ?? 0));
        Assert.Equal([false, true, false], visits.Select(visit => visit.UnreadNewsList is { Length: > 0 }));
        Assert.All(visits[1..], visit => Assert.Null(visit.UserGiftMessage));
    }

    /// He reads what has come.
    MyRoomTopResponse Visit()
    {
        var home = game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!;
        if (home.UserGiftMessage is { } letter)
            game.Send(new GiftMessagePlayApi { Param = { UserGiftMessageId = letter.UserGiftMessageId } });
        return home;
    }
}
