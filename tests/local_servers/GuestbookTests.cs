/*
 * Checks that a guestbook kept in a file gives back comments, gifts, points, results, votes and
 * scores when it is opened again. `Open` plays a start of the server: the town's comment is
 * written first, then `KeepIn` names the file and tells by its predicate who belongs to the town.
 * The test opens the same file four times, so whatever is stored or written twice would show in
 * the counts.
 */
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Performers;
using Quorix.Pelloma.Media;

namespace Tests.LocalServers;

public class GuestbookTests
{
    [Fact]
    public void What_viewers_did_is_there_after_a_restart_once_and_in_its_order()
    {
        var folder = Directory.CreateTempSubdirectory("guests-").FullName;
        var file = Path.Combine(folder, "guests", "1.jsonl");

        var guests = Open(file);
        Write(guests, 1000, "viewer", "はじめまして");
        guests.Gift(2000, new GiftNoticeData { UserID = "viewer", GiftID = "3000001" }, width: 1);
        guests.Earn(2000, new User { Id = "viewer" }, 400);
        guests.Finish(2500, new User { Id = "viewer" }, settingId: 7, round: 1, points: 30);
        guests.Vote(2700, "viewer", 9, [new(1, 1)]);
        // The later vote of the same user on 9 replaces the first: key 2 alone is left.
        guests.Vote(2800, "viewer", 9, [new(2, 1)]);
        guests.Score(2900, "viewer", new KingdomUserData { UserName = "ひなた", Point = 3 });
        // A line broken off in the middle of writing must spoil neither what stands before it nor
        // the comment that follows at 8000.
        File.AppendAllText(file, "\n{\"Tick\": 30");
        Write(Open(file), 8000, "viewer", "またね");
        // He looks on at the recording, without playing.
        Open(file).Finish(9500, new User { Id = "viewer" }, settingId: 7, round: 1, points: 0);
        guests = Open(file);

        // The order is that of the ticks, 1000, 5000, 8000, although `Open` writes the one of 5000
        // first.
        Assert.Equal(
            ["はじめまして", "いい夜", "またね"],
            guests.CommentsBefore(9000).Select(comment => comment.Message)
        );
        Assert.Equal("3000001", Assert.Single(guests.Between(0, 9000).Gifts).GiftID);
        Assert.Equal(400, Assert.Single(guests.FansUntil(9000)).Points);
        Assert.Equal(30, Assert.Single(guests.ResultsOf(7)).Points);
        Assert.Equal(2, Assert.Single(guests.VotesOf(9)).Key);
        Assert.Equal(3, Assert.Single(guests.Scores).Point);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Opens a guestbook in which the people of the town have written, as they do each time.</summary>
    static Guestbook Open(string file)
    {
        var guests = new Guestbook();
        Write(guests, 5000, "town", "いい夜");
        guests.KeepIn(file, user => user == "town");
        return guests;
    }

    static void Write(Guestbook guests, long tick, string user, string words) =>
        guests.Comment(tick, new ChatData { UserID = user, Message = words });
}
