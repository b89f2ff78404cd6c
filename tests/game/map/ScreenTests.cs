using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>What the screens of the town tell a player, each on the way that leads him there from the walk.</summary>
[Collection("engine")]
public sealed class ScreenTests
{
    /// <summary>The flag is new in the bag, the other item is worn.</summary>
    const int Flag = 4000117,
        Rod = 4000118;

    /// <summary>An altar waits for it.</summary>
    const int Board = 15000004;

    /// <summary>`Way` has the words of the buttons that lead there, or a name after a #.</summary>
    static readonly (string Name, string Way)[] s_Screens =
    [
        ("walk", ""),
        ("story", "#m_MissionRoot"),
        ("help", "#m_HelpButton"),
        ("radio", "#m_RadioButton"),
        ("menu", "#m_PauseButton"),
        ("bag", "#m_PauseButton もちもの"),
        ("bag-rod", "#m_PauseButton もちもの 竹のつりざお"),
        ("bag-materials", "#m_PauseButton もちもの 素材"),
        ("bag-material", "#m_PauseButton もちもの 素材 まるい木切れ"),
        ("bag-treasures", "#m_PauseButton もちもの だいじなもの"),
        ("bag-treasure", "#m_PauseButton もちもの だいじなもの 四つ角の石板"),
        ("bond", "#m_PauseButton #heart"),
        ("book", "#m_PauseButton お話"),
        ("tales", "#m_PauseButton お話 モモカ編"),
        ("bag-seen", "#m_PauseButton もちもの"),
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
        player.Give(CommonItem.Of(CommonItemType.ConsumableItem, Flag), CommonItem.Of(CommonItemType.Item, Board));
        var servers = player.Servers.Game;
        var user = player.Id;
        var rod = servers.Store.All<UserConsumableItem>(user).First(item => item.ConsumableItemId == Rod);
        rod.UsageNum -= 2;
        servers.Store.Save(user, rod, rod.UserConsumableItemId);
        player.GoToTown();
        player.Servers.Game.Clock.StandAt(player.Servers.Game.Clock.Now);
        // What is said on arrival takes the place of the town's sign.
        player.WaitFor(() => ScreenText.Read(Map.MainScreen.Object).Contains("[sign]"), "the town's sign");
        Assert.Multiple([.. s_Screens.Select(screen => (Action)(() => Look(player, screen.Name, screen.Way)))]);
        player.AssertNoErrors();
    }

    static void Look(Player player, string name, string way)
    {
        player.GoBack(() => Map.UIManager.Peak is UIMapMain && Player.IsWalking, "the walk");
        player.Follow(way);
        // The last one may still load what it shows.
        player.AssertText($"town-{name}", () => ScreenText.Read((Map.UIManager.Peak as Component)?.Object));
        player.Leave(() => Map.UIManager.Peak as Component);
    }
}
