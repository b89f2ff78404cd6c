using Brevant.Net;
using Tests.Game.Maps;
using ServerStory = global::LocalServers.Game.Story;

namespace Tests.Game;

/// <summary>
/// Whatever somebody does who never tires, there is always a way on; and whoever knows the story, and takes over from him, finishes the part in which he is and sees the next one begin.
/// He plays for some minutes with the same dice. With the variable TIRELESS="PART SEED MINUTES TOWN" he plays on with others, as somebody who has come to this part of the story and lives in this town; with 0 he is ひなた. Without a town he lives in Tokyo.
/// What he did and met stands in `tireless-PART-SEED.txt` in the folder for temporary files.
/// </summary>
[Collection("engine")]
public class TirelessTests
{
    const string Tokyo = "東京";

    public static TheoryData<int, int, double, string> Games =>
        System.Environment.GetEnvironmentVariable("TIRELESS")?.Split(' ')
            is [var part, var seed, var minutes, .. var town]
            ? new() { { int.Parse(part), int.Parse(seed), double.Parse(minutes), town.FirstOrDefault(Tokyo) } }
            : new() { { 2, 1, 2, "八丈" }, { 0, 1, 2, Tokyo } };

    [Theory]
    [MemberData(nameof(Games))]
    public void There_is_always_a_way_on(int part, int seed, double minutes, string town)
    {
        using var diary = new Diary($"{part}-{seed}");
        using var player = new Player(part: part) { WaitingFrame = 1f / 30 };
        if (town != Tokyo)
            player.LiveIn(town);
        var tireless = new Tireless(player, new Random(seed), diary);

        tireless.Play(minutes * 60);

        diary.Write("ends");
        Assert.Empty(diary.Faults);
        // On his way to rest he may come to the next part.
        tireless.Stop();
        var now = ServerStory.Part(player.Call()).Episode;
        diary.Write($"the story goes on in part {now.MainEpisodeId}");
        var follower = new Follower(player) { Tell = diary.Write };
        follower.Begin(now.MainEpisodeId);
        follower.FinishPart();
        if (now.IsAfterStory)
            return;
        if (now.EpisodeNum == MainEpisode.NoDestinationEpisodeNum)
            follower.ComeAgain();
        follower.Begin(now.MainEpisodeId + 1);
        diary.Write("the next part has begun");
    }
}
