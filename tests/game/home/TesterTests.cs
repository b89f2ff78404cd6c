/*
 * Sends a tester's report from the town and reads it back from the servers' file, with the static
 * `IsTested` raised before the player is made and lowered in `Dispose`, which xUnit calls even
 * after a failed test.
 */
using Brevant;

namespace Tests.Game.Home;

[Collection("engine")]
public class TesterTests : IDisposable
{
    public TesterTests() => GameProgram.IsTested = true;

    public void Dispose() => GameProgram.IsTested = false;

    [Fact]
    public void What_a_tester_reports_reaches_the_makers_with_its_picture()
    {
        using var player = new Player();
        player.GoToTown();
        Player.ChooseFile(Texture.Create(300, 200));
        player.TapNamed("m_ContactButton");
        player.WaitFor<UIMilestoneContact>();
        // Pairs fields and words in the order in which the fields are found, and stops at the
        // shorter list; the pattern below relies on that order.
        foreach (var (field, words) in SceneObject.FindAll<TextInput>().Zip(["12", "あさ", "一度", "とまる"]))
            player.Type(field, words);
        player.Tap("写真をつける");
        player.WaitFor(() => SceneObject.FindByName("m_ScreenShot") is { Active: true }, "the picture");
        player.Tap("送る");
        player.WaitFor(() => player.Sees("お問い合わせを送りました"), "word that it went");
        player.Tap("OK");
        player.WaitFor(() => Player.IsWalking, "the walk");
        Assert.Matches(
            @" 12\nあさ, 一度, 35\.\d+ 139\.\d+\nとまる\nhttp\S+/user-profiles/",
            File.ReadAllText(Path.Combine(Device.DataFolder, "servers", "contacts.txt"))
        );
        Assert.Equal("12", SaveData.I.Milestone.Identifier);
        player.AssertNoErrors();
    }
}
