/*
 * Logs the same error five times in the running game and follows it from the waiting file on the
 * device to the server's list, through one refused attempt.
 */
using Brevant;

namespace Tests.Game.App.Requests;

[Collection("engine")]
public class ErrorCacheTests
{
    [Fact]
    public void Errors_wait_encrypted_and_reach_the_server_once()
    {
        using var player = new Player();
        player.EnterRoom();
        var received = Path.Combine(Device.DataFolder, "servers", "errors.txt");

        // The refusal holds for one request, so the first report fails and a later one gets
        // through.
        player.MakeTrouble("""{"path": "/api/client-error", "status": 500, "times": 1}""");
        for (var i = 0; i < 5; i++)
            AppLog.Net.Error("the same again");
        player.Step();
        var waiting = Directory
            .GetFiles(Device.DataFolder)
            .Where(file => Path.GetFileName(file).Length == 32)
            .Select(File.ReadAllText);
        Assert.NotEmpty(waiting);
        Assert.All(waiting, text => Assert.DoesNotContain("the same again", text));

        // A failed attempt loses nothing; the next one comes ten seconds later.
        player.WaitFor(
            () => File.Exists(received) && File.ReadAllText(received).Contains("the same again"),
            "the report"
        );
        // Twenty seconds at 60 steps each leave room for two more attempts, which mustn't bring
        // the error a second time.
        player.Step(60 * 20);
        Assert.Single(File.ReadAllLines(received), line => line.Contains("the same again"));
    }
}
