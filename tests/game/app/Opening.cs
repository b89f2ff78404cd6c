using Brevant;
using Tests.Game.Maps;

namespace Tests.Game.App;

/// The way of a new player from the title to his name.
static class Opening
{
    public static void Pass(Player player)
    {
        player.Tap("はじめる");
        player.WaitFor<UIRegisterTerm>();
        player.ReadToEnd(SceneObject.FindAny<ScrollArea>()!);
        player.Tap("同意する");
        player.Tap("決める");
        RoadTests.GiveGift(player);
        player.Tap("スキップ");
        player.WaitFor(() => SceneObject.FindAny<MapShootingManager>()?.CurrentStatus.IsPlaying == true, "the battle");
        OpeningTests.Win(player, new Album());
        player.Tap("スキップ");
        GoToName(player);
        player.Type(SceneObject.FindAny<TextInput>()!, "みな");
        player.Tap("決める");
    }

    /// After the battle come a film and a talk.
    public static void GoToName(Player player) =>
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return SceneObject.FindAny<UIRegisterName>() is not null;
            },
            "the question for the name"
        );
}
