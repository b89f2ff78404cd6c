using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// What the screens of the town tell a player, each on the way that leads him there from the walk.
[Collection("engine")]
public sealed class ScreenTests
{
    /// Words of buttons, or a name after a #.
    static readonly (string Name, string Way)[] s_Screens =
    [
        ("walk", ""),
        ("story", "#m_MissionRoot"),
        ("help", "#m_HelpButton"),
        ("radio", "#m_RadioButton"),
        ("menu", "#m_PauseButton"),
        ("bag", "#m_PauseButton もちもの"),
        ("bag-rod", "#m_PauseButton もちもの 竹のつりざお"),
        ("bag-materials", "#m_PauseButton もちもの ざいりょう"),
        ("bag-treasures", "#m_PauseButton もちもの だいじなもの"),
        ("bond", "#m_PauseButton #heart"),
        ("books", "#m_PauseButton お話"),
        ("book", "#m_PauseButton お話 本編"),
        ("garage", "#m_CustomButton"),
        ("garage-skills", "#m_CustomButton とくい"),
        ("garage-legs", "#m_CustomButton あし"),
        ("garage-paint", "#m_CustomButton もよう"),
        ("garage-heads", "#m_CustomButton あたま"),
        ("garage-eyes", "#m_CustomButton 目"),
        ("garage-mouths", "#m_CustomButton 口"),
        ("garage-bags", "#m_CustomButton リュック"),
    ];

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    [Fact]
    public void Each_screen_shows_what_it_always_showed()
    {
        using var player = new Player();
        player.GoToTown();
        player.Servers.Game.Clock.StandAt(player.Servers.Game.Clock.Now);
        Assert.Multiple([.. s_Screens.Select(screen => (Action)(() => Look(player, screen.Name, screen.Way)))]);
        player.AssertNoErrors();
    }

    static void Look(Player player, string name, string way)
    {
        player.GoBack(() => Map.UIManager.Peak is UIMapMain && Player.IsWalking, "the walk");
        player.Follow(way);
        player.AssertScreen($"town-{name}", (Map.UIManager.Peak as Component)?.Object);
    }
}
