/*
 * Checks what performers say on stage when a guest's name or comment looks like a template's
 * blanks, and when a gift belongs to the story. A test posts to the guestbook, which the plan
 * hands to the act through Guests, and builds the act with Read as its voice. Said then runs the
 * act and joins whatever Read has gathered in said.
 */
using Brevant.Net;
using LocalServers;
using LocalServers.Performers;
using LocalServers.Tables;
using Quorix.Pelloma.Media;

namespace Tests.LocalServers;

/// <summary>Comments are read aloud on the stage as they are written.</summary>
public sealed class ReadAloudTests
{
    /// <summary>
    /// Has blanks by number and by name, so that filling a text a second time in either way would
    /// change it and break the match.
    /// </summary>
    const string Blanks = "{0}{1}{2}{name}{words}{gift}";

    readonly Guestbook guests = new();
    readonly List<string> said = [];
    readonly GamePlan plan;

    public ReadAloudTests() =>
        plan = new(
            1,
            1,
            1,
            [1],
            new GameTexts(name => new CsvTable(Path.Combine(ServerSettings.FindContent(), "tables", $"{name}.csv")))
        )
        {
            Guests = () => guests,
        };

    string Said(Act act)
    {
        _ = act.Cues(10);
        // Their mouths move as they speak, so the words are read now.
        _ = act.Actors;
        return string.Concat(said);
    }

    string Read(string words)
    {
        said.Add(words);
        return words;
    }

    [Fact]
    public void A_postcard_full_of_blanks()
    {
        // Four times 28 signs make a comment of 112, which has to come through whole.
        var message = string.Concat(Enumerable.Repeat(Blanks, 4));
        guests.Post(new Brevant.Net.Letter { UserName = "{1}{2}", Message = message });
        var all = Said(new LetterHost(plan, LetterSettingThemeType.LongText).Perform(Read));
        Assert.Contains(message, all);
        // The message goes out first because it contains {1}{2} itself, and would meet this check
        // even if the name were never read.
        Assert.Contains("{1}{2}", all.Replace(message, ""));
    }

    [Fact]
    public void A_comment_full_of_blanks()
    {
        guests.Comment(
            0,
            new ChatData
            {
                UserID = "1",
                Name = "{words}",
                Message = "{gift}{name}",
            }
        );
        var all = Said(new Reply(plan, Read, null).Act);
        Assert.Contains("{words}", all);
        Assert.DoesNotContain("おくりもの", all);
    }

    /// <summary>The story has yet to find out who sends it.</summary>
    [Fact]
    public void Of_the_storys_bouquet_they_read_the_label()
    {
        guests.Gift(
            0,
            new GiftNoticeData
            {
                UserID = "1",
                Name = "ひなた",
                GiftID = "3000001",
            },
            1,
            kind: Favour.Bouquet
        );
        for (var performer = 1; performer <= 8; performer++)
        {
            var all = Said(new Reply(plan with { Cast = [performer] }, Read, null).Act);
            Assert.Contains("「名無しさんより」", all);
            Assert.Contains("「ミカンさんへ」", all);
            Assert.DoesNotContain("ひなた", all);
        }
    }
}
