/*
 * Checks the programme of lives with the real content: its length and wording, how votes, gifts
 * and duels change it, and whether late viewers and recordings see the same stage. Most tests let
 * a Repertoire write an evening from a few names of acts, put deeds of viewers into a Guestbook,
 * and read the acts or cues. Others start a Performance at some tick and listen to the data that
 * it sends. Times are in thousandths of a second. The order matters: votes and gifts have to be in
 * the book before the lines or results that depend on them are read.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers;
using LocalServers.Performers;
using LocalServers.Tables;
using Quorix.Pelloma.Media;

namespace Tests.Content;

/// <summary>The programme of lives: acts, songs, talks and what performers say.</summary>
public class EveningTests
{
    static readonly string Content = ServerSettings.FindContent();

    /// <summary>
    /// Goes through the lives of the master data. An evening has to take more than 8 minutes and
    /// less than 14.5, the two bounds themselves excluded.
    /// </summary>
    [Fact]
    public void Every_live_has_an_evening_of_its_length()
    {
        var repertoire = new Repertoire(Content);
        foreach (var live in new MasterData(Content).Lives)
        {
            var evening = repertoire.Get(live.Id, live.Id, live.PellomaIds);
            Assert.True(
                evening.Length is > 480_000 and < 870_000,
                $"{live.Title} takes {evening.Length / 60000.0:0.0} minutes"
            );
            // An evening may have a duel, or games with an aftermath, but not both.
            Assert.True(
                evening.Duel is null || evening.Games.All(game => game.Aftermath is null),
                $"the duel of {live.Title} would be moved when a game before it ends early"
            );
        }
    }

    /// <summary>The voices know nothing but kana.</summary>
    [Fact]
    public void Every_line_can_be_spoken()
    {
        // In the shows the first two rows and the first three columns are no lines. A cell with a
        // line has its words after the first colon, and further colons belong to the words.
        CsvTable Table(string name) => new(Path.Combine(Content, "tables", $"{name}.csv"));
        var readings = Readings.From(Table("readings"));
        var lines =
            from file in Directory.GetFiles(Path.Combine(Content, "shows"), "*.csv")
            from row in File.ReadLines(file).Skip(2)
            from cell in row.Split(',').Skip(3)
            where cell.Contains(':')
            select cell.Split(':', 2)[1].Trim();
        // Placeholders in braces are cut out first, since their Latin letters would count as
        // unreadable. What remains is turned into its reading, and that must have no Chinese
        // characters, Latin letters or digits left.
        Assert.DoesNotContain(
            lines
                .Concat(Table("game_talk").Rows.Select(row => Regex.Replace(row["Text"], "{.*?}", "")))
                .Select(readings.Read),
            reading => Regex.IsMatch(reading, @"[\p{IsCJKUnifiedIdeographs}A-Za-z0-9]")
        );
    }

    /// <summary>Her words about the answer are written when nobody can vote any more, and all viewers see the same votes.</summary>
    [Fact]
    public void Each_performer_asks_and_has_an_opinion()
    {
        var questions = new CsvTable(Path.Combine(Content, "tables", "questions.csv")).Rows.ToArray();
        for (var performer = 1; performer <= 8; performer++)
        {
            var guests = new Guestbook();
            // The evening gets a function that returns the book, and so asks for it when it needs
            // it. The two acts are the question and the answer to it.
            var evening = new Repertoire(Content).Get(1, 1, [performer], "ask answer", guests: () => guests);
            var acts = evening.Acts().ToArray();
            // Single also makes sure that a performer has one row of questions, no more and no
            // less.
            var question = questions.Single(row => row["PellomaId"] == $"{performer}");
            var info = (VoteQuestionTrackInfo)acts[0].Act.Cues(acts[0].Tick).First().Info();
            // The 200 votes go to the option with Id 2, which is the second one: index 1 in the
            // replies of the table and in the options of the result. They have to be cast before
            // the lines of the second act are read.
            for (var i = 0; i < 200; i++)
                guests.Vote(acts[0].Tick, $"viewer {i}", info.QuestionNumber, [new() { Id = 2, Count = 1 }]);

            Assert.Contains(acts[1].Act.Lines, line => question["replies"].Split('|')[1].EndsWith(line.Words));
            Assert.All(acts, act => Assert.NotEmpty(act.Act.Actors));
            var result = (VoteQuestionTrackInfo)acts[1].Act.Cues(acts[1].Tick).First().Info();
            // At least and not exactly 200, so that further votes in the result do no harm.
            Assert.True(result.Options[1].Result >= 200);
        }
    }

    /// <summary>The chosen one is sung at once, the others after it, and the evening ends when it would have ended.</summary>
    [Theory]
    [InlineData(1, "ToyBox NightWalk Applause")]
    [InlineData(3, "Applause ToyBox NightWalk")]
    public void The_audience_chooses_the_next_song(int vote, string songs)
    {
        var guests = new Guestbook();
        var evening = new Repertoire(Content).Get(
            1,
            1,
            [1],
            "choose answer ToyBox NightWalk Applause reply OddSock",
            guests: () => guests
        );
        // Noted before the vote, to be compared with the end after the songs have changed places.
        var end = evening.EndTick;
        var (begin, question) = evening.Acts().First();
        var info = (VoteQuestionTrackInfo)question.Cues(begin).First().Info();
        Assert.Equal(3, info.Options.Length);
        for (var i = 0; i < 200; i++)
            guests.Vote(begin, $"viewer {i}", info.QuestionNumber, [new() { Id = vote, Count = 1 }]);

        // The winner moves to the front and the others keep their order: a vote for 3 gives
        // Applause, ToyBox, NightWalk. OddSock comes after the reply, isn't up for choice and
        // stays last.
        evening.Settle(end);
        Assert.Equal(
            [.. songs.Split(' '), "OddSock"],
            evening.Acts().Where(act => act.Act.Song is not null).Select(act => act.Act.Name)
        );
        Assert.Equal(end, evening.EndTick);
    }

    /// <summary>
    /// A choice takes at least two songs. With none or one, the first act still has to be a
    /// question, with two to four options.
    /// </summary>
    [Theory]
    [InlineData("choose answer")]
    [InlineData("choose answer ToyBox")]
    public void Who_has_no_songs_to_choose_from_is_asked_something_else(string acts)
    {
        var evening = new Repertoire(Content).Get(1, 1, [1], acts);
        evening.Settle(evening.EndTick);
        var (begin, question) = evening.Acts().First();
        var info = (VoteQuestionTrackInfo)question.Cues(begin).First().Info();
        Assert.InRange(info.Options.Length, 2, 4);
    }

    /// <summary>Nobody answers what wasn't asked, or chooses among songs that aren't sung.</summary>
    [Fact]
    public void An_evening_goes_on_soundly_after_a_duel_of_any_length()
    {
        var repertoire = new Repertoire(Content);
        // Each live is tried with five earliest starts, 100 seconds apart, and three lengths from
        // 20 seconds to 8 minutes. Combinations without a duel, or without a place for it, are
        // passed over.
        foreach (var live in new MasterData(Content).Lives)
        foreach (var from in Enumerable.Range(0, 5).Select(i => Playbill.FirstTick + i * 100_000))
        foreach (var length in (int[])[20_000, 200_000, 480_000])
        {
            var evening = repertoire.Get(live.Id, live.Id, live.PellomaIds);
            if (evening.Duel is not { } duel || evening.FindPlace(from, duel.Least) is not { } begin)
                continue;
            // Meanwhile it is asked who wants to be called: that would cover a game.
            Assert.Null(evening.Acts().Last(one => one.Tick < begin).Act.Game);
            // Both have to be read before the interlude changes the evening.
            var (end, farewell) = (evening.EndTick, evening.Acts().Last().Act);
            var interlude = new Interlude(evening, duel, begin);
            interlude.GoOn(begin + length);
            evening.Settle(evening.EndTick);

            Assert.Equal(farewell, evening.Acts().Last().Act);
            // A long duel may push the end back, but only so far that the farewell fits after it.
            // If it starts at 300,000 and takes 480,000, a farewell of 30,000 may end at 810,000,
            // or at the planned end if that is later.
            Assert.InRange(evening.EndTick, 0, Math.Max(end, begin + length + farewell.Length));
            var acts = evening.Acts().Select(one => one.Act).ToArray();
            foreach (var bound in acts.Where(act => act.Bond is not null).GroupBy(act => act.Bond))
            {
                // Two acts are a question and its answer, four or more are a choice, its answer
                // and at least two songs. A single act would have lost its partner, and three
                // would be a choice with one song.
                Assert.True(bound.Count() is 2 or > 3, $"{live.Title}, {begin} + {length}: {bound.Count()}");
                // Acts that belong together must also follow each other directly: counted from the
                // first of them, no other act may stand between.
                Assert.Equal(bound, acts.SkipWhile(act => act != bound.First()).Take(bound.Count()));
            }
        }
    }

    [Fact]
    public void What_is_said_in_a_duel_after_a_night_of_sleep_is_only_read()
    {
        // Twelve hours. The duel began long before, yet the line has to be placed within ten
        // seconds of the time at which it is said, not somewhere in the programme.
        const int night = 43_200_000;
        var repertoire = new Repertoire(Content);
        // Takes the first live whose evening has a duel and a place for it, so neither can be null
        // below.
        var evening = new MasterData(Content)
            .Lives.Select(live => repertoire.Get(live.Id, live.Id, live.PellomaIds))
            .First(evening =>
                evening.Duel is { } duel && evening.FindPlace(Playbill.FirstTick, duel.Least) is not null
            );
        var begin = evening.FindPlace(Playbill.FirstTick, evening.Duel!.Least)!.Value;
        var interlude = new Interlude(evening, evening.Duel, begin);

        Assert.InRange(interlude.Say("おはよう。", night).At, night, night + 10_000);
    }

    /// <summary>If a song was announced anew, viewers who are choosing a gift would have to begin again.</summary>
    [Fact]
    public void What_is_sung_again_goes_on()
    {
        var repertoire = new Repertoire(Content);
        var evening = new Playbill(-1, [.. Enumerable.Range(0, 3).Select(_ => repertoire.Sing("ToyBox", [1]))]);
        // Three songs announced one by one would give six cues. Here there is one beginning and
        // one end, and the end comes with the end of the evening.
        var told = evening.Cues().Where(one => one.Cue.Info() is SingServiceInfo).ToArray();
        Assert.Equal([false, true], told.Select(one => one.Cue.Ends));
        Assert.Equal(evening.EndTick, told[1].Tick);
    }

    [Fact]
    public void Who_comes_late_finds_the_stage_in_the_colours_that_the_others_see()
    {
        var repertoire = new Repertoire(Content);
        var evening = new Playbill(-1, [repertoire.Sing("ToyBox", [1]), repertoire.Sing("FortyTwo", [1])]);
        var songs = evening.Cues().Where(one => !one.Cue.Ends && one.Cue.Info() is SingServiceInfo).ToArray();
        Assert.Equal(2, songs.Length);
        // One second into each song, somebody who comes in must get the colours that the song
        // itself announces. The comparison after it makes sure that the two songs differ at all,
        // or the test would show nothing.
        Assert.All(songs, song =>
            Assert.Equal(((SingServiceInfo)song.Cue.Info()).CurrentColorAssetID, ColorsAt(song.Tick + 1000))
        );
        Assert.NotEqual(ColorsAt(songs[0].Tick), ColorsAt(songs[1].Tick));
        Assert.Equal(evening.Venue.Stage.ColorAssetId, ColorsAt(0));

        evening = repertoire.Get(1, 1, [1], "ToyBox stage*3 reply NightWalk");
        // The four acts are ToyBox, the change of the stage, the reply and NightWalk. The colours
        // of the first song stay when the second act begins, are those of number 3 by its end, and
        // last until the next song begins.
        var acts = evening.Acts().ToArray();
        Assert.Equal(ColorsAt(acts[1].Tick - 1), ColorsAt(acts[1].Tick));
        Assert.Equal(3, ColorsAt(acts[2].Tick - 1));
        Assert.Equal(3, ColorsAt(acts[3].Tick - 1));
        Assert.NotEqual(3, ColorsAt(acts[3].Tick));

        // Reads the variable evening at each call, so after the new assignment above it asks the
        // second evening.
        int? ColorsAt(long tick) => evening.VenuesFrom(tick).Single().Stage.ColorAssetId;
    }

    /// <summary>A viewer is answered before the people of the town, and nobody is thanked for what he does later.</summary>
    [Theory]
    [InlineData("", "みんな")]
    [InlineData("town gives", "フミ")]
    [InlineData("town gives, viewer comes", "ひなた")]
    [InlineData("town gives, viewer comes, viewer writes", "「今日の歌、すき」")]
    [InlineData("town gives, viewer comes, viewer writes, viewer gives", "花束")]
    public void The_house_is_answered_by_name(string deeds, string words)
    {
        // The cases add one deed at a time, and each new deed has to win over those before it: a
        // viewer who merely comes is named before a townsman who gives.
        var guests = new Guestbook();
        var evening = new Repertoire(Content).Get(1, 1, [1], "ToyBox reply", guests: () => guests);
        var reply = evening.Acts().Last();
        // Each deed gets a tick of its own, in the order of the text.
        foreach (var (i, deed) in deeds.Split(", ", StringSplitOptions.RemoveEmptyEntries).Index())
            Do(deed, Playbill.FirstTick + i);
        // Comes one tick after the reply has begun and so must not change its words, in any of the
        // cases.
        Do("viewer gives", reply.Tick + 1);

        // Goes through the cues to the end of the evening, past the late gift, before the words
        // are read.
        foreach (var _ in evening.Cues()) { }
        Assert.Contains(words, reply.Act.Lines[0].Words);

        void Do(string deed, int tick)
        {
            // Deeds that begin with town belong to フミ, all others to ひなた. An ending other than
            // comes or writes counts as a gift.
            var (id, name) = deed.StartsWith("town") ? ("fumi", "フミ") : ("viewer", "ひなた");
            if (deed.EndsWith("comes"))
                guests.Come(tick, new User { Id = id, Name = name }, 1);
            else if (deed.EndsWith("writes"))
                guests.Comment(
                    tick,
                    new ChatData
                    {
                        UserID = id,
                        Name = name,
                        Message = "今日の歌、すき",
                    }
                );
            else
                guests.Gift(
                    tick,
                    new GiftNoticeData
                    {
                        UserID = id,
                        Name = name,
                        GiftID = "3000001",
                    },
                    1
                );
        }
    }

    /// <summary>During a talk there are lines all the time, and few pauses are long enough for a thank-you.</summary>
    [Fact]
    public void Gifts_during_a_talk_are_answered_once_between_two_lines()
    {
        var guests = new Guestbook();
        var talks = new CsvTable(Path.Combine(Content, "tables", "acts.csv"))
            .Rows.Where(row => row["kind"] == "talk")
            .Select(row => (Name: row["Act"], Cast: row["PellomaIds"].Split('|').Select(int.Parse).ToArray()))
            .ToArray();
        var answered = 0;
        var given = 0;
        foreach (var (name, cast) in talks)
        {
            var evening = new Repertoire(Content).Get(2, 1, cast, name, guests: () => guests);
            var talk = evening.Acts().Single().Act;
            // A gift every 4.7 seconds, so that they fall at different points of the lines. The
            // last 15 seconds are left out because an answer might no longer have room.
            for (var gift = 0; gift < talk.Length - 15_000; gift += 4700)
            {
                // The evening's function reads this variable and not the book that it held at
                // first. So it finds the new book, with this gift alone, and needn't be written
                // again.
                guests = new Guestbook();
                guests.Gift(gift, new GiftNoticeData { UserID = "viewer", Name = "ひなた" }, 1);
                // Asks every fifth of a second whether a thank-you is being said at that time.
                int[] thanks =
                [
                    .. Enumerable
                        .Range(0, talk.Length / 200)
                        .Select(i => i * 200)
                        .Where(time => evening.Thanks!.Between(talk.BusyTimes, time, time, cast[0], true) is not null),
                ];
                given++;
                if (thanks.Length == 0)
                    continue;
                answered++;
                // The times found must form one run without gaps: five of them span 800 ticks. A
                // second thank-you later on would make the span longer than the count allows.
                Assert.Equal((thanks.Length - 1) * 200, thanks[^1] - thanks[0]);
                // The answer begins between 3 and 16.5 seconds after the gift.
                Assert.InRange(thanks[0], gift + 3000, gift + 16_500);
            }
        }
        // At least nine in ten gifts need an answer, rounded down: of 57 gifts 51 are enough.
        Assert.InRange(answered, given * 9 / 10, given);
    }

    /// <summary>Whoever watches for a whole evening reads hardly anything twice.</summary>
    [Fact]
    public void The_audience_says_something_else_in_each_of_three_lives()
    {
        var master = new MasterData(Content);
        var repertoire = new Repertoire(Content);
        // Lets the crowd write everything for one live at once, into a new book, and returns the
        // words alone. The row counts from 1, the list of lives from 0.
        string[] Comments(int live, int row)
        {
            var guests = new Guestbook();
            var evening = repertoire.Get(live, row, master.Lives[row - 1].PellomaIds);
            new global::LocalServers.Performers.Crowd(master, repertoire.Audience, evening).Play(guests, long.MaxValue);
            return [.. guests.Between(0, long.MaxValue).Comments.Select(comment => comment.Message)];
        }
        HashSet<string> read = [];
        for (var i = 0; i < 3; i++)
        {
            var comments = Comments(1000 + i, 2 + i);
            Assert.InRange(comments.Length, 110, 200);
            // Add is true only for words that are new, and it also remembers them for the lives
            // that follow. Repetitions within one live count as old too. Of 150 comments at least
            // 76 have to be new.
            Assert.True(comments.Count(read.Add) > comments.Length / 2, $"{i}: {string.Join('\n', comments)}");
        }
    }

    /// <summary>
    /// The case with null shows that フミ does take part in this live. Without it, the other case
    /// would also pass if she never appeared.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("フミ")]
    public void Who_is_away_in_a_viewers_story_writes_and_gives_nothing(string? missing)
    {
        var master = new MasterData(Content);
        var repertoire = new Repertoire(Content);
        var guests = new Guestbook();
        var evening = repertoire.Get(1000, 2, master.Lives[1].PellomaIds);
        new global::LocalServers.Performers.Crowd(master, repertoire.Audience, evening)
        {
            Missing = () => missing,
        }.Play(guests, long.MaxValue);
        var (comments, gifts) = guests.Between(0, long.MaxValue);
        var seen = comments.Select(comment => comment.Name).Concat(gifts.Select(gift => gift.Name));
        Assert.Equal(missing is null, seen.Contains("フミ"));
    }

    /// <summary>A recording is made in pieces of two seconds, and each piece must know who has been there before.</summary>
    [Fact]
    public void Who_comes_back_to_the_stage_stays_there()
    {
        var evening = new Repertoire(Content).Get(1, 1, [1], "WelcomeMikan WelcomeRuri SundayPlan");
        var back = evening.Acts().Last().Tick;
        // Starts at the third act without having played the first two, as a piece of a recording
        // does. It has to work out from the programme that performer 2 goes and performer 1 is on
        // the stage.
        using var performance = new Performance(evening, new Guestbook(), back);
        List<int> gone = [];
        performance.OnRecordStreamingData += data =>
        {
            if (data is RemoveTrackData removed)
                gone.Add(removed.Info.TrackID);
        };
        performance.AdvanceTo(back + 100);
        Assert.DoesNotContain(TrackIds.Of(1), gone);
        Assert.Contains(TrackIds.Of(2), gone);
    }

    /// <summary>Who comes in knows the live from a file that may have begun four seconds ago.</summary>
    [Fact]
    public void Who_has_left_the_stage_is_told_until_nobody_can_have_seen_her_there()
    {
        var evening = new Repertoire(Content).Get(1, 1, [1], "WelcomeMikan WelcomeRuri");
        var leaves = evening.Acts().Last().Tick;
        using var performance = new Performance(evening, new Guestbook(), leaves - 1000);
        // Overwritten by each message, so in the end it holds the last time at which her leaving
        // was told.
        var told = 0L;
        performance.OnRecordStreamingData += data =>
        {
            if (data is RemoveTrackData { Info: var gone } && gone.TrackID == TrackIds.Of(1))
                told = performance.Tick;
        };
        performance.AdvanceTo(leaves + 10_000);
        // With files of two seconds, two and a half are five seconds: longer than the four that a
        // viewer's file may lie back. It must also stop before the ten seconds are over.
        Assert.InRange(told - leaves, 2.5 * LiveFiles.SegmentLength, 10_000);
    }

    /// <summary>Each file of a recording is made separately. Gifts come at the edges of files too, and two gifts for gold follow one another.</summary>
    [Fact]
    public void The_pieces_of_a_recording_tell_together_what_is_told_without_a_break()
    {
        var guests = new Guestbook();
        // The division rounds the times down to multiples of 200: the second gift comes at 3600
        // and not at 3700. The first one lies exactly at the beginning of a file.
        for (var i = 0; i < 8; i++)
            guests.Gift(
                Playbill.FirstTick + i * 3700 / 200 * 200,
                new GiftNoticeData { GiftID = "3000001", Name = $"{i}" },
                1,
                isCentre: i % 8 == 0,
                fillsStage: i % 3 == 0
            );
        guests.Gift(Playbill.FirstTick + 29_000, new GiftNoticeData { GiftID = "3000001", Name = "gold" }, 1, true);
        var evening = new Repertoire(Content).Get(1, 1, [1], "WelcomeMikan WelcomeRuri", guests: () => guests);
        // Hears the evening once in a single piece and once in pieces as long as a file. Both have
        // to tell the same.
        Assert.Equal(Hear(evening.Length), Hear(LiveFiles.SegmentLength));

        string[] Hear(int length)
        {
            // Kept across the pieces, as a viewer keeps what he knows. Each piece tells anew what
            // is there, and only a higher revision than the known one counts as news.
            Dictionary<int, long> known = [];
            List<string> heard = [];
            for (var from = Playbill.FirstTick; from < evening.EndTick; from += length)
            {
                using var piece = new Performance(evening, guests, from);
                piece.OnRecordStreamingData += data =>
                {
                    if (
                        data is SyncTrackData { Info: var info }
                        && known.GetValueOrDefault(info.TrackID) < info.Revision
                    )
                    {
                        known[info.TrackID] = info.Revision;
                        heard.Add($"{piece.Tick} {info.GetType().Name} {info.TrackID}: {info.Revision}");
                    }
                    // A departure is told several times. Only the first one finds the track in the
                    // dictionary and is noted; after that the track may come back as something
                    // new.
                    if (data is RemoveTrackData { Info: var gone } && known.Remove(gone.TrackID))
                        heard.Add($"{piece.Tick} {gone.TrackID} goes");
                };
                piece.AdvanceTo(Math.Min(from + length, evening.EndTick));
            }
            // Sorted, because messages of the same tick may come in another order when the pieces
            // are cut differently.
            return [.. heard.Order()];
        }
    }

    /// <summary>Viewers drop a track, such as the ground of a fight, when it isn't announced for half a minute.</summary>
    [Fact]
    public void A_recording_names_what_a_performers_device_has_put_there_for_as_long_as_it_is_there()
    {
        // A constant, since the pattern below compares with it, and patterns take only constants.
        const int ground = 4321;
        var real = new PlayedRecords();
        real.Add(
            StaticSerializer.Serialize(new InstrumentTrackInfo { TrackID = ground, Tick = Playbill.FirstTick + 500 })
        );
        var evening = new Repertoire(Content).Get(1, 1, [1], "WelcomeMikan WelcomeRuri");
        // Counts the beginning as a naming, which gives the first pieces their 15 seconds as well.
        var named = Playbill.FirstTick;
        for (var from = Playbill.FirstTick; from < Playbill.FirstTick + 40_000; from += LiveFiles.SegmentLength)
        {
            using var piece = new Performance(evening, new Guestbook(), from, real);
            piece.OnRecordStreamingData += data =>
            {
                if (data is SyncTrackData { Info.TrackID: ground })
                    named = (int)piece.Tick;
            };
            piece.AdvanceTo(from + LiveFiles.SegmentLength);
            // No piece may begin more than 15 seconds after the last naming. That is half of the
            // time after which viewers drop the track.
            Assert.True(from - named <= 15_000, $"{from}: last named at {named}");
        }
    }

    /// <summary>A viewer who comes during the second of two songs finds the curtain open since the first. After a move he finds the new stage's.</summary>
    [Theory]
    [InlineData(0, 2, "Closed 0")]
    [InlineData(2, 2, "Open 1")]
    [InlineData(3, 2, "Close 3")]
    [InlineData(5, 3, "Open 5")]
    public void The_curtain_of_the_stage_is_open_while_somebody_sings(int act, int stage, string state)
    {
        // The acts count from 0, and the number after the state is the act with whose beginning
        // the curtain got it. Asked during the second song, act 2, the answer is Open 1, as the
        // curtain opened with the first song. Act 4 is the move to stage 3.
        var evening = new Repertoire(Content).Get(4, 4, [4], "WelcomeSora ToyBox JustInCase WinterList move*3 ToyBox");
        var begins = evening.Acts().Select(one => one.Tick).ToArray();
        using var performance = new Performance(evening, new Guestbook(), begins[act] + 5000);
        List<string> told = [];
        performance.OnRecordStreamingData += data =>
        {
            // A state that didn't begin together with an act would get the number -1 and fail.
            if (data is InstrumentAnimatorEventData one && one.TrackID == TrackIds.CurtainOf(stage))
                told.Add($"{one.ParamStr} {Array.IndexOf(begins, (int)one.OccuredTick)}");
        };
        performance.AdvanceTo(begins[act] + 7000);
        // The state may be repeated within the two seconds that are played, but it has to be the
        // same one each time.
        Assert.Equal([state], told.Distinct());
    }

    /// <summary>One that has a slip is left out, and the terminal tells of it.</summary>
    [Fact]
    public void Every_act_can_be_played()
    {
        var repertoire = new Repertoire(Content);
        var talks = new CsvTable(Path.Combine(Content, "tables", "acts.csv")).Rows.Select(row => row["Act"]);
        // Talks and songs alike are played on their own by performers 1 to 3. If one is left out,
        // there is no act with its name to be found.
        Assert.All(talks.Concat(Sounds.Song.All.Select(song => song.Name)), name =>
            Assert.Equal(name, repertoire.Get(2, 1, [1, 2, 3], name).Acts().Single().Act.Name)
        );
    }

    /// <summary>What comes unfolds, and what goes folds: each thing with its size, its state and the time of that. Whoever comes then, or begins a recording there, sees the same.</summary>
    [Theory]
    [InlineData(100, "RedUmbrella 0.3, Windows 0.3 24@0")]
    [InlineData(3000, "RedUmbrella 1, Windows 1 24@0")]
    [InlineData(4700, "RedUmbrella 0.3, Windows 1 24@0")]
    [InlineData(7500, "RedUmbrella 0, Windows 1 7@4800")]
    [InlineData(9600, "RedUmbrella 0, Windows 0 7@4800")]
    public void A_show_puts_things_on_the_stage_and_into_hands(int time, string there)
    {
        // The rows begin at beats 1, 3, 4 and 5 of five, so with 12,000 ticks a beat takes 2400
        // and the second row begins at 4800. There the umbrella is no longer named and goes, while
        // Windows takes state 7. The row at 7200 names nothing and leaves things as they are; the
        // minus at 9600 clears them. Folding is over when the next row begins, so it has already
        // started at 4700.
        var show = new ShowTable(
            "Test",
            [
                ["marks", "", "", "0 0"],
                ["talk 1", "wide", "warm RedUmbrella:1 Windows=24", "wait"],
                ["3", "wide", "warm Windows=7", "wait"],
                ["4", "wide", "warm", "wait"],
                ["5", "wide", "warm -", "wait"],
            ]
        );
        var act = show.Talk("", [1], 12_000, words => words);
        // Nothing else hangs over the stage until it is gone.
        Assert.Equal(!there.Contains("Windows 0 "), act.IsSetAt(time));
        var evening = new Playbill(-1, [act]);
        var now = Playbill.FirstTick + time;
        using var performance = new Performance(evening, new Guestbook(), now);
        // Things that are folded away remain among the tracks with size 0. The names have to be
        // collected before the handler below is added, as it only completes entries that exist.
        var seen = performance
            .GetTrackInfos()
            .OfType<InstrumentTrackInfo>()
            .Where(thing => thing.ObjID is "RedUmbrella" or "Windows")
            .ToDictionary(thing => thing.TrackID, thing => thing.ObjID);
        performance.OnRecordStreamingData += data =>
        {
            // Only data of the very first tick counts, though a whole second is played. Size and
            // state are appended in the order in which they come; the umbrella has no state and
            // shows only its size.
            if (data is MediaTrackData { Tick: var tick } sample && tick == now && seen.ContainsKey(sample.TrackID))
                seen[sample.TrackID] += sample switch
                {
                    TransformMediaData place => string.Create(
                        CultureInfo.InvariantCulture,
                        $" {place.Scale.ToVector3().Y:0.#}"
                    ),
                    InstrumentAnimatorEventData state => $" {state.ParamStr}@{state.OccuredTick - Playbill.FirstTick}",
                    _ => "",
                };
        };
        performance.AdvanceTo(now + 1000);
        Assert.Equal(there, string.Join(", ", seen.Values.Order()));
    }

    /// <summary>The game leaves out what it doesn't find, without an error.</summary>
    [Fact]
    public void Every_stage_has_all_that_a_live_looks_for()
    {
        XElement Read(string path) => XElement.Load(Path.Combine(Content, "bundles", $"{path}.xml"));
        foreach (var row in new CsvTable(Path.Combine(Content, "tables", "stages.csv")).Rows)
        {
            var venue = Venue.Read(row);
            var scene = Read(venue.Stage.Path).ToString();
            // The parts are searched for in the text of the whole scene, so it doesn't matter
            // where in the tree they are.
            Assert.All(["LiveStageColorHandler", "LiveAudience", "LiveStageLight", "Live/Stage/Television"], part =>
                Assert.Contains(part, scene)
            );
            // A stage may do without a curtain. One that has it needs these three states, and may
            // have more.
            if (venue.Curtain != "")
                Assert.Superset(
                    new HashSet<string?> { "Closed", "Open", "Close" },
                    Read($"Live/Track/Objects/{venue.Curtain}")
                        .Descendants("State")
                        .Select(state => state.Attribute("name")?.Value)
                        .ToHashSet()
                );
        }
    }
}
