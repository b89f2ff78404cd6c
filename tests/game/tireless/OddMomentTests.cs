using Brevant;
using Brevant.Net;
using Desktop;
using Quorix.UGUIExtension;
using Tests.Game.Maps;
using ServerStory = global::LocalServers.Game.Story;

namespace Tests.Game;

/// <summary>
/// Whoever plays a part of the story comes to its end, and sees the next one begin, whatever happens to him at whatever moment.
/// It happens once at each screen and in each cut-scene, somewhere in its middle. With the variable ODD="PARTS TROUBLE SEED", such as "3,4,18 Refusal 2", other parts are played and other things happen.
/// What he met stands in `tireless-odd-PART-TROUBLE.txt` in the folder for temporary files.
/// </summary>
[Collection("engine")]
public class OddMomentTests
{
    public enum Trouble
    {
        /// <summary>The program ends without a farewell and begins anew.</summary>
        PowerCut,

        /// <summary>The servers refuse what he asks for next.</summary>
        Refusal,

        /// <summary>What is loaded next doesn't come, until he tries again.</summary>
        LostAssets,

        /// <summary>He presses the back key.</summary>
        BackKey,

        /// <summary>The window is minimised for three hours.</summary>
        Absence,
    }

    sealed class Interruption : Exception;

    const int LongestScene = 300,
        LongestScreen = 60;

    readonly HashSet<string> met = [];

    public static TheoryData<int, Trouble, int> Games
    {
        get
        {
            var chosen = System.Environment.GetEnvironmentVariable("ODD") ?? "21 PowerCut 1";
            var games = new TheoryData<int, Trouble, int>();
            if (chosen.Split(' ') is [var parts, var trouble, var seed])
                foreach (var part in parts.Split(','))
                    games.Add(int.Parse(part), Enum.Parse<Trouble>(trouble), int.Parse(seed));
            return games;
        }
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Whatever_happens_the_story_goes_on(int part, Trouble trouble, int seed)
    {
        using var diary = new Diary($"odd-{part}-{trouble}");
        using var player = new Player(part: part) { WaitingFrame = 1f / 30 };
        var dice = new Random(seed);
        var follower = new Follower(player)
        {
            Tell = diary.Write,
            Look = Look,
            Reads = true,
        };
        while (!IsOver())
            diary.Write("begins anew");
        if (trouble is Trouble.PowerCut or Trouble.BackKey or Trouble.Absence)
            player.AssertNoErrors();

        bool IsOver()
        {
            try
            {
                player.PassTitle();
                follower.Begin(part);
                var now = ServerStory.Part(player.Call()).Episode;
                // A part may end before what it sends him to do: the quest of which a sign tells, or a gift in a live.
                var isBegun = now.MainEpisodeId == part;
                if (
                    isBegun
                    && (
                        now.ClearConditionType == ClearConditionType.ShowSignboard
                        || ServerStory.LeadsToLive(player.Call())
                        || !ServerStory.IsOver(player.Call(), part)
                    )
                )
                    follower.FinishPart();
                if (isBegun && now.EpisodeNum == MainEpisode.NoDestinationEpisodeNum)
                    follower.ComeAgain();
                if (!now.IsAfterStory)
                    follower.Begin(part + 1);
                return true;
            }
            catch (Interruption)
            {
                return false;
            }
        }

        void Look()
        {
            // Some refusals lead there.
            if (Player.IsIn<TitleScene>())
                throw new Interruption();
            Answer(player);
            var moment = Moment();
            if (moment == "" || !met.Add(moment))
                return;
            player.Step(dice.Next(moment.Contains(nameof(UISequence)) ? LongestScene : LongestScreen));
            diary.Did($"{trouble} at {moment}");
            switch (trouble)
            {
                case Trouble.PowerCut:
                    player.Restart();
                    throw new Interruption();
                case Trouble.Refusal:
                    player.MakeTrouble(
                        $$"""{ "path": "/api/", "error": {{(int)ErrorType.Notification}}, "times": 1 }"""
                    );
                    break;
                case Trouble.LostAssets:
                    player.MakeTrouble("""{ "path": "/vq/assets/", "status": 500, "times": 3 }""");
                    break;
                case Trouble.BackKey:
                    player.Press(Key.Escape);
                    break;
                default:
                    player.StayAway(TimeSpan.FromHours(3));
                    break;
            }
        }
    }

    /// <summary>Answers what only these troubles bring, and what others skip.</summary>
    static void Answer(Player player)
    {
        if (player.Sees("もう一度ためしますか"))
            player.TryTap("はい");
        // What should stand around him may have been refused. He goes round the block, and comes back.
        if (Player.IsWalking && player.Sees("わざとのエラー"))
        {
            player.TryTap("OK");
            var map = SceneObject.FindAny<MapManager>()!;
            map.Dispatcher.Dispatch(
                MapPlayerManager.Event.ApiRequest,
                new MapPlayerManager.MovePosParam(map.PlayerManager.PlayerPos)
            );
        }
        if (
            SceneObject.FindAny<UIEventCharaSelectDialog>()?.Object.GetAllInChildren<Button>().Find(Reach.CanPress) is
            { } anybody
        )
            player.Tap(anybody);
        if (SceneObject.FindAny<UIMapEpisodeDetail>() is not null)
            player.Press(Key.Escape);
    }

    /// <summary>The screens that are open, and the cut-scene; empty when there are none.</summary>
    static string Moment()
    {
        var screens = SceneObject
            .FindAll<Component>()
            .Where(one => one is IStackableUI)
            .Select(one => one.GetType().Name)
            .Distinct()
            .Order()
            .ToArray();
        return screens.Contains(nameof(UISequence))
            ? $"{nameof(UISequence)} {EngineScene.Active.Name}"
            : string.Join(' ', screens);
    }
}
