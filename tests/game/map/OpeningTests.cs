using Brevant;

namespace Tests.Game.Maps;

/// <summary>The first battle of a new user.</summary>
public sealed class OpeningTests() : PlayedTests(isNew: true)
{
    [Fact]
    public void Who_left_the_opening_before_its_battle_goes_on_there()
    {
        GoToBattle();

        // He reads whom he meets before he reads how to fight.
        player.WaitFor(() => player.Sees("Lv.1"), "the enemy's name");
        player.Step(60);
        Assert.False(player.Sees("つぎへ"));
        player.WaitFor(() => SceneObject.FindAny<MapShootingManager>()?.CurrentStatus.IsPlaying == true, "the battle");
        Win(player, album);
        // Its last words stand above it.
        player.Step(60);
        var (freed, eye) = (SceneObject.FindAny<MapEnemyMoveTarget>()!.CenterPos, Camera.Main!.Transform);
        Assert.InRange(Vector3.Dot(eye.Forward, Vector3.Normalize(freed - eye.Position)), .95f, 1.01f);
        player.WaitFor(() => player.Sees("スキップ"), "what follows");
        // A script may use the time to fetch more.
        AppGameSceneManager.Dispatch(MapOpeningScene.Event.Download);
        Assert.True(AppGameSceneManager.Instance!.IsCurrentScene<MapOpeningDownloadScene>());
        player.WaitFor(Player.IsIn<MapOpeningScene>, "the end of the download");
        // The back key answers the question in it, and skips nothing.
        player.WaitFor(() => player.Sees("てつだってくれる？"), "the question in what follows");
        player.Step(30);
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("てつだってくれる？") && player.Sees("スキップ"), "what follows the answer");
        // Once is enough.
        AppGameScene.ReturnTitle();
        player.Tap("はじめる");
        player.WaitFor(() => player.Sees("スキップ"), "what follows again");
        player.Tap("スキップ");
        // Nobody has told him yet how the film's buttons are brought.
        player.WaitFor(() => player.Sees("最初から"), "the film with its buttons");
        player.AssertNoErrors();
    }

    [Fact]
    public void A_refused_battle_leads_back_to_the_title()
    {
        player.MakeTrouble("""{"path": "/api/game/top", "error": 1}""");
        GoToBattle();
        player.WaitFor(() => player.Sees("町は元気です。"), "the reason");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("はじめる"), "the title again");
    }

    void GoToBattle()
    {
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        SaveData.I.Tutorial.SetOpeningStep(TutorialSaveData.OpeningTutorialStep.Shooting);
        ((AppGameScene)AppGameSceneManager.Instance!.GetCurrentScene()!).Change<MapOpeningScene>();
    }

    /// <summary>Reads how it goes, and aims well until it ends.</summary>
    internal static void Win(Player player, Album album)
    {
        player.WaitFor(() => player.Sees("つぎへ"), "the first page");
        while (!player.Sees("OK"))
        {
            player.Tap("つぎへ");
            player.Step(30);
        }
        player.Tap("OK");
        var battle = SceneObject.FindAny<MapShootingManager>()!;
        for (var shots = 0; battle.CurrentStatus.IsPlaying && shots < 150; shots++)
        {
            // Who hits the eyes again and again is told what to aim at.
            player.TryTap("OK");
            AssertSeesPoints();
            Fight.Shoot(player);
            player.Step(40);
            album.Shoot(player, "battle");
        }
        Assert.False(battle.CurrentStatus.IsPlaying);
    }

    /// <summary>Whoever has never aimed before needn't wait until a point comes round.</summary>
    static void AssertSeesPoints()
    {
        var eye = Camera.Main!.Transform.Position;
        var body = Vector3.Distance(eye, SceneObject.FindAny<MapEnemyMoveTarget>()!.CenterPos);
        Assert.All(SceneObject.FindAll<MapEnemyWeakPoint>(), point =>
            Assert.InRange(Vector3.Distance(eye, point.Model.Position), 0, body)
        );
    }
}
