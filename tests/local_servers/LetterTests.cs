/*
 * Checks the letters that a user sends to performers and those he gets from them, together with
 * the ranking results and the news that await him at home. The tests move `host.Game.Clock` and
 * ask again, for what is told depends on the day, the month and what an earlier visit has told.
 * `PassBy` merely loads the home, whereas `game.Visit()` stays to be greeted. Much rests on this
 * difference: what a load has shown must come again, what a visit has told must not.
 */
using Brevant.Net;
using LocalServers.Game;
using LocalServers.Performers;

namespace Tests.LocalServers;

public sealed class LetterTests : OneUserTests
{
    [Fact]
    public void A_letter_takes_the_postcard_that_it_names()
    {
        var theme = game.Send(new LetterLetterSettingListApi())!
            .LetterSettings.First(theme => theme.ThemeType == LetterSettingThemeType.Image);
        // The text is as long as the game's field allows.
        var message = string.Concat(Enumerable.Repeat("🎉", 40));
        var letter = new LetterSendApi { Param = { LetterSettingId = theme.LetterSettingId, Message = message } };
        // Without the card the letter is refused; the very same request goes through once he has
        // it.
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

    /// <summary>On a Saturday evening, before a Sunday that begins with lives at night.</summary>
    [Fact]
    public void Nobody_has_to_stay_up_for_his_letter()
    {
        // Sunday is 0 and Saturday 6 in .NET, so the difference is never negative: a Wednesday
        // adds 3 days, a Saturday none. It is 20:00 of that day whatever the hour was before.
        var evening = host.Game.Clock.Now.Date.AddDays(DayOfWeek.Saturday - host.Game.Clock.Now.DayOfWeek).AddHours(20);
        host.Game.Clock.Now = evening;
        var themes = game.Send(new LetterLetterSettingListApi())!.LetterSettings;
        Assert.NotEmpty(themes);
        // Fails for a theme whose letter would be read between midnight and 5:59.
        Assert.All(themes, theme => Assert.False(theme.EndAt.Hour < 6, $"{theme.EndAt}"));
    }

    /// <summary>He writes two letters about the same, and watches neither live.</summary>
    [Fact]
    public void Each_letter_is_read_in_a_live_of_its_own_which_brings_a_present_whoever_watched()
    {
        var theme = game.Send(new LetterLetterSettingListApi())!.LetterSettings[0];
        var letter = new LetterSendApi
        {
            Param = { LetterSettingId = theme.LetterSettingId, Message = "きのうの歌、三回ききました" },
        };
        var lives = new LiveForUser[2];
        for (var i = 0; i < lives.Length; i++)
        {
            Call().Hand(theme.CostItem, "");
            lives[i] = game.Send(letter)!.Live!;
            // `theme` was fetched before sending, so its `EndAt` names the start of the live in
            // which this letter is read.
            Assert.Equal(lives[i].OnAirScheduleStartAt, theme.EndAt);
            // The theme has to be fetched anew, since the next letter gets another live and with
            // it another `EndAt`.
            theme = game.Send(new LetterLetterSettingListApi())!
                .LetterSettings.First(one => one.LetterSettingId == theme.LetterSettingId);
        }
        Assert.True(lives[0].Id < lives[1].Id);

        for (var i = 0; i < lives.Length; i++)
        {
            // Before live i he has been thanked i times: a letter isn't thanked for ahead of its
            // own live.
            Assert.Equal(i, Thanks());
            host.Game.Clock.Now = lives[i].OnAirScheduleStartAt!.Value.AddMinutes(15);
            // The second visit shows that the thanks aren't given twice.
            game.Visit();
            game.Visit();
            Assert.Equal(i + 1, Thanks());
        }
        Assert.All(lives, live => Assert.True(HostOf(live).Shows(letter.Param.Message)));

        // `Single` also proves that the live has exactly one such host.
        LetterHost HostOf(LiveForUser live) => host.Game.Lives.GamesOf(live.Id).OfType<LetterHost>().Single();
    }

    [Fact]
    public void A_letter_that_was_written_while_the_clock_was_ahead_is_read_soon()
    {
        var (clock, now) = (host.Game.Clock, Call().Now);
        clock.Now = now.AddYears(1);
        var theme = game.Send(new LetterLetterSettingListApi())!.LetterSettings[0];
        Call().Hand(theme.CostItem, "");
        game.Send(new LetterSendApi { Param = { LetterSettingId = theme.LetterSettingId, Message = "こんにちは" } });

        clock.Now = now;
        game.Visit();
        // The letter was sent under a date a year ahead. Eight days after the true date it must
        // have been read and thanked for, instead of waiting for that year to pass.
        clock.Now = now.AddDays(8);
        game.Visit();

        Assert.Equal(1, Thanks());
    }

    /// <summary>How often he was thanked for a letter.</summary>
    int Thanks() => game.Send(new PresentListApi())!.PresentList.Count(one => one.Message.StartsWith("ハガキ"));

    [Fact]
    public void A_morning_brings_the_months_result_the_news_a_letter_and_the_towns_words_once_and_not_all_together()
    {
        var clock = host.Game.Clock;
        clock.Now = new DateTime(2026, 12, 29, 9, 0, 0);
        var call = Call();
        // He has put a letter aside.
        Letters.Write(call, 1, Letters.FirstTen);
        game.Send(new GiftMessageSkipApi { Param = { UserGiftMessageId = Letters.All(call)[0].UserGiftMessageId } });
        clock.Now = new DateTime(2026, 12, 30, 9, 0, 0);
        Medals.Add(host.Game.Store, call.UserId, 1, Medals.Deed.Watch, 1);
        call.Raise(DividedTutorialFlag.ClearEpisodeChapter1);
        // Points of December, so that the first visit in January finds a closed month with a
        // result.
        Fans.AddPoints(host.Game.Store, call.UserId, 1, clock.Now, 9000);
        Assert.Equal(GiftMessageCategory.Public, game.Visit().UserGiftMessage.Category);
        clock.Now = new DateTime(2027, 1, 1, 9, 0, 0);

        // The first time he closes the game while the calendar is open.
        List<MyRoomTopResponse> visits = [];
        // The rewards that the first load names are the expected gain. The rounds below expect an
        // empty list, since neither loading nor visiting may pay them again.
        AssertGets(() =>
            PassBy()
                .PellomaRankingResults.SelectMany(result => result.RewardItems)
                .Where(reward => reward.Type == RankingRewardItemType.CommonItem)
                .Select(reward => reward.CommonItem)
        );
        for (var i = 0; i < 3; i++)
            AssertGets(() =>
            {
                var missed = PassBy();
                visits.Add(game.Visit());
                // A letter that he ran past must be the one he finds when he stays.
                Assert.Equal(missed.UserGiftMessage?.UserGiftMessageId, visits[^1].UserGiftMessage?.UserGiftMessageId);
                return [];
            });

        // Read the four lines by column: the first visit brings the result and a dialog, the
        // second the letter, the third the news.
        Assert.Equal([1, 0, 0], visits.Select(visit => visit.PellomaRankingResults?.Length ?? 0));
        Assert.Equal([false, false, true], visits.Select(visit => visit.UnreadNewsList is { Length: > 0 }));
        Assert.Equal([false, true, false], visits.Select(visit => visit.UserGiftMessage is not null));
        Assert.Equal([true, false, false], visits.Select(visit => visit.DialogList.Length > 0));
        // The new month starts from 0 points with performer 1, in spite of the 9000 of December.
        Assert.Contains(visits[0].UserDataSet!.UserCommentLevelList!, level => level is { PellomaId: 1, Point: 0 });
    }

    [Fact]
    public void The_one_whom_he_likes_best_writes_first()
    {
        game.Visit();
        var call = Call();
        // Five medals speak for performer 1, but the choice in the profile, 2, has to outweigh
        // them.
        Medals.Add(host.Game.Store, call.UserId, 1, Medals.Deed.Watch, 5);
        // The story sets the name alone, without a nickname.
        game.Send(
            new ProfileChangeProfileApi
            {
                Param =
                {
                    Name = "ひなた",
                    Introduction = "",
                    PellomaId = 2,
                },
            }
        );
        // He was away from the window overnight.
        host.Game.Clock.Now += TimeSpan.FromDays(1);
        // Fetching the letter by this request doesn't use it up: the visit below must still show
        // it.
        Assert.Equal(2, game.Send(new GiftMessageUpdateApi())!.UserGiftMessage.PellomaId);
        // The home began anew with the day, before the answer came.
        Assert.Equal(2, game.Visit().UserGiftMessage?.PellomaId);
    }

    /// <summary>One comment in a live with all eight is enough for that.</summary>
    [Fact]
    public void Who_has_a_place_with_everybody_is_told_the_best_two_and_finds_the_rest_among_his_presents()
    {
        var clock = host.Game.Clock;
        clock.Now = new DateTime(2026, 12, 30, 9, 0, 0);
        game.Visit();
        foreach (var performer in host.Game.Master.Performers)
            Fans.AddPoints(host.Game.Store, Call().UserId, performer.PellomaId, clock.Now, 5);
        clock.Now = new DateTime(2027, 1, 1, 9, 0, 0);

        var told = game.Visit().PellomaRankingResults;
        // Those who have a place but weren't among the told ones; their names must turn up in the
        // messages of the presents.
        var rest = host
            .Game.Master.Performers.ExceptBy(told.Select(place => place.PellomaId), one => one.PellomaId)
            .Select(one => one.Name);
        var presents = Presents.Waiting(Call());
        Assert.Equal(2, told.Length);
        Assert.All(rest, name => Assert.Contains(presents, present => present.Message.Contains(name)));
    }

    /// <summary>It holds also after a start with a wrong clock, which closes months too early.</summary>
    [Fact]
    public void Who_comes_back_after_months_is_told_his_places_in_all_of_them_once()
    {
        var clock = host.Game.Clock;
        // Goes to the 2nd of the month, visits once and names the months whose results were told,
        // or gives an empty text. The visit counts as told, so the order of the calls below is
        // part of the test.
        string Told(int year, int month)
        {
            clock.Now = new DateTime(year, month, 2, 9, 0, 0);
            return string.Join(' ', game.Visit().PellomaRankingResults.Select(result => $"{result.StartAt:yyyy-MM}"));
        }
        Assert.Equal("", Told(2027, 1));
        foreach (var month in (int[])[1, 3, 5])
            Fans.AddPoints(host.Game.Store, Call().UserId, 1, new DateTime(2027, month, 20), 9000);

        // In March only January is told: the points of the 20th of March lie ahead, and that month
        // is still open.
        Assert.Equal("2027-01", Told(2027, 3));
        Assert.Equal("2027-03 2027-05", Told(2028, 1));
        // After the wrong start in 2028 the clock is back in March 2027. What was closed too early
        // is told once more when the month has really ended: March in April, May in June.
        Assert.Equal("", Told(2027, 3));
        Assert.Equal("2027-03", Told(2027, 4));
        Assert.Equal("", Told(2027, 4));
        Assert.Equal("2027-05", Told(2028, 1));
        Assert.Equal("2027-05", Told(2027, 6));
    }

    /// <summary>A letter that brings back who was away for long leads on to the lives: what else is new waits until he is home again, and neither goes on into one nor furnishes his room.</summary>
    [Fact]
    public void After_the_letter_of_who_was_missed_come_his_places_and_the_news()
    {
        var clock = host.Game.Clock;
        clock.Now = new DateTime(2026, 11, 1, 9, 0, 0);
        Medals.Add(host.Game.Store, Call().UserId, 1, Medals.Deed.Watch, 1);
        game.Visit();
        Fans.AddPoints(host.Game.Store, Call().UserId, 1, clock.Now, 9000);
        // Forty days lead to the 11th of December: long enough for the letter to one who was
        // missed, and November with its 9000 points is closed.
        clock.Now = clock.Now.AddDays(40);

        var letter = PassBy().UserGiftMessage;
        Assert.EndsWith(Letters.Away, letter.UserGiftMessageId);
        game.Send(
            new GiftMessagePlayApi { Param = { UserGiftMessageId = letter.UserGiftMessageId, FromPreview = true } }
        );
        // Loading the home in between must use up neither the places nor, further down, the news.
        PassBy();
        Assert.Single(game.Visit().PellomaRankingResults);
        PassBy();
        Assert.NotEmpty(game.Visit().UnreadNewsList);
    }

    [Fact]
    public void On_each_birthday_another_performer_writes()
    {
        game.Send(
            new ProfileChangeProfileApi
            {
                Param =
                {
                    Name = "ミカ",
                    BirthMonth = 2,
                    BirthDay = 29,
                },
            }
        );
        string[] WrittenIn(int year)
        {
            // Neither 2027 nor 2029 has a 29th of February, so the birthday has to be kept on the
            // 28th.
            host.Game.Clock.Now = new DateTime(year, 2, 28, 9, 0, 0);
            // The brackets run the visits at once. A lazy sequence would make those of 2027 only
            // after the clock had gone on to 2029.
            return [.. Enumerable.Range(0, 3).Select(_ => game.Visit().UserGiftMessage?.UserGiftMessageId ?? "")];
        }

        var letters = WrittenIn(2027).Concat(WrittenIn(2029)).Where(letter => letter != "").ToArray();

        Assert.Equal(2, letters.Distinct().Count(letter => letter.EndsWith("Birthday")));
        // Three visits on each birthday, yet two letters in all: one a year, and no other letter
        // among them.
        Assert.Equal(2, letters.Length);
    }

    [Fact]
    public void Letters_are_told_in_their_order_at_home_and_marked_until_their_present_is_taken()
    {
        var (call, clock) = (Call(), host.Game.Clock);
        // He needs a second room for the loads of room 2 below.
        Homes.Own(call, 2);
        game.Visit();
        string[] occasions = [Letters.FirstTen, Letters.FirstGift];
        for (var i = 0; i < occasions.Length; i++)
            Letters.Write(host.Game.Store, host.Game.Master, call.UserId, 1, occasions[i], clock.Now.AddSeconds(i));
        clock.Now = clock.Now.AddDays(1);

        // While he furnishes, no letter interrupts him: neither in another room nor when one is loaded anew.
        PassBy(room: 2);
        PassBy(room: 2);
        var letter = game.Visit().UserGiftMessage;
        Assert.EndsWith(Letters.FirstTen, letter.UserGiftMessageId);
        // Reading the letter leaves both marked; taking its present lowers the count to 1.
        Assert.Equal(2, Marked());
        game.Send(new GiftMessageReceivePresentApi { Param = { UserGiftMessageId = letter.UserGiftMessageId } });
        Assert.Equal(1, Marked());

        int Marked() => game.Send(new GiftMessageListApi())!.GiftMessageSetList[0].PrivateUnreadCount;
    }

    /// <summary>Comes home, and leaves before anything can greet him.</summary>
    MyRoomTopResponse PassBy(ushort room = 1) => game.Send(new MyRoomTopApi { Param = { RoomNumber = room } })!;
}
