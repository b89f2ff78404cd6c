using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// Signs tell of quests.
public sealed class SignboardTests : PlayedTests
{
    [Fact]
    public void A_sign_opens_its_quest()
    {
        player.GoToTown();
        var here = Map.PlayerManager.PlayerPosToLatLng;
        SceneObject
            .FindAny<MapSignboardManager>()!
            .OnResponse([
                new Signboard
                {
                    SignboardId = 1,
                    QuestId = 1,
                    Category = QuestCategory.Collect,
                    DifficultyLevel = QuestDifficultyLevel.EASY,
                    Latitude = here.Lat + .0002,
                    Longitude = here.Lng,
                },
            ]);
        player.WaitFor(() => SceneObject.FindAny<MapSignboard>() != null, "a sign");
        var sign = SceneObject.FindAny<MapSignboard>()!;
        player.Step(20);
        album.Shoot(player, "sign");
        Map.PlayerManager.SetPlayerPosition(sign.Transform.Position, false, false);
        player.WaitFor(() => SceneObject.FindAny<UIMapQuestDetail>() != null, "the quest");
        player.Step(60);
        album.Shoot(player, "quest");
        player.Press(Key.Escape);
        player.WaitFor(() => UserManager.I.UserQuestList!.Exists(quest => quest.QuestId == 1), "the quest in the list");
        player.AssertNoErrors();
    }
}
