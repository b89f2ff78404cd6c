using Brevant;
using Brevant.Net;

namespace Tests.Game.Home;

/// <summary>What the screens of the home tell a player, each on the way that leads him there.</summary>
[Collection("engine")]
public sealed class ScreenTests
{
    /// <summary>The ticket that some evenings cost.</summary>
    const int FrontSeat = 14000001;

    /// <summary>A gift of which he has only some pieces.</summary>
    const int PartlyFound = 3000020;

    /// <summary>`Way` has the words of the buttons that lead there, or a name after a #.</summary>
    static readonly (string Name, string Way)[] s_Screens =
    [
        ("home", ""),
        ("lives", "ライブ"),
        ("live", "ライブ 見る"),
        ("live-coming", "ライブ じゃあねのうた"),
        ("book", "#Menu ギフト図鑑"),
        ("book-gift", "#Menu ギフト図鑑 440pt"),
        ("book-pieces", "#Menu ギフト図鑑 60%"),
        ("menu", "#Menu"),
        ("presents", "#Menu プレゼント"),
        ("news", "お知らせ"),
        ("news-page", "お知らせ はこにわへ、ようこそ"),
        ("important-news", "お知らせ 大切"),
        ("films", "お知らせ 映像"),
        ("options", "#Menu 設定"),
        ("options-live", "#Menu 設定 ライブ"),
        ("system", "#Menu 設定 システム"),
        ("accounts", "#Menu 設定 システム アカウント設定"),
        ("services", "#Menu 設定 システム アカウント設定 ほかのサービス"),
        ("vr", "#Menu VRとつなぐ"),
        ("law", "#Menu 規約など"),
        ("terms", "#Menu 規約など 利用規約"),
        ("commerce", "#Menu 規約など 特定商取引"),
        ("licence", "#Menu 規約など ライセンス"),
        ("gold", "#Menu 規約など ゴールドの残り"),
        ("profile", "ひなた"),
        ("record", "ひなた 記録"),
        ("medals", "ひなた #m_AchieveButton"),
        ("medal", "ひなた #m_AchieveButton 客席の人"),
        ("ranking", "ランキング 先月"),
        ("ranking-now", "ランキング"),
        ("rewards", "ランキング ごほうび"),
        ("reward", "ランキング ごほうび >1<size="),
        ("colours", "ランキング コメントの色"),
        ("neighbour", "ランキング 先月 ヨナカ"),
        ("neighbours-record", "ランキング 先月 ヨナカ 記録"),
        ("name", "ひなた 編集"),
        ("portrait", "ひなた 編集 ロボットを撮る"),
        ("letters", "おたより"),
        ("letters-mikan", "おたより ミカン"),
        ("letters-none", "おたより ミカン みんなへ"),
    ];

    [Fact]
    public void Each_screen_shows_what_it_always_showed()
    {
        using var player = new Player();
        player.Give(
            CommonItem.Of(CommonItemType.Item, CommonItem.MEMORY_PIECE_ID, 30),
            CommonItem.Of(CommonItemType.Item, FrontSeat, 2),
            CommonItem.Of(CommonItemType.GiftPiece, PartlyFound, 7)
        );
        // No live ends meanwhile. The one that is on then asks for a ticket.
        player.Servers.Game.Clock.StandAt(player.Servers.Game.Clock.Now.AddHours(2));
        player.EnterRoom();
        Assert.Multiple([.. s_Screens.Select(screen => (Action)(() => Look(player, screen.Name, screen.Way)))]);
        player.AssertNoErrors();
    }

    static void Look(Player player, string name, string way)
    {
        player.EndGreetings();
        player.Follow(way);
        player.AssertScreen($"home-{name}", Top()?.Object);
        if (Top() is not null)
            player.Leave(Top);

        static Component? Top() => OutGameUIManager.I.UIStacker.Peek() as Component;
    }
}
