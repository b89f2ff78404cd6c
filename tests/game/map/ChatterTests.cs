using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>What is said beside the walk gives way to what stops it.</summary>
public sealed class ChatterTests() : PlayedTests
{
    /// <summary>Frames after which the lesson comes: the chatter still loads, or has just begun.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(10)]
    public void A_lesson_comes_however_soon_after_a_chatter(int frames)
    {
        player.GoToTown();
        var ended = new List<string>();
        // What the town says first gives way to a scene without anything.
        Play(new("", () => ended.Add("greeting")));
        player.WaitFor(() => ended.Count == 1, "the end of the greeting");
        // The robot has reached a signboard: nobody talks beside the walk until it goes on, after the lesson.
        Map.Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Pause);
        var talk = player.Servers.Game.Master.Talks[MapGeneralTalkType.GameStart].First();
        Play(new(talk.Name, () => ended.Add("chatter"), lifeTime: 60));
        player.Step(frames);
        Assert.False(Map.CommonEventManager.IsTelling);
        Play(new("OtherTalkEvent/RadioTutorial", () => ended.Add("lesson"), isMoveBlock: true));
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return ended.Contains("lesson");
            },
            "the end of the lesson"
        );
        Assert.Equal(["greeting", "chatter", "lesson"], ended);
        Map.Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Resume);
        player.WaitForTown();
        player.AssertNoErrors();
    }

    static void Play(MapCommonEventManager.EventParam talk)
    {
        talk.AssetName = $"Tutorial/Scripts/{talk.AssetName}";
        Map.Dispatcher.Dispatch(MapCommonEventManager.ReceiveEvent.PlayEvent, talk);
    }
}
