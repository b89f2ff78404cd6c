using LocalServers;
using Xunit.Abstractions;

namespace Tests.Game.Realtime.Games;

/// How snowball fights end when neighbours alone stand against the performer. With FIGHTS=100 so many are fought, and what came of them is written.
public sealed class SnowBalanceTests(ITestOutputHelper output)
{
    const int Sora = 4,
        AtOnce = 4;
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(30);
    static readonly int s_Fights = int.Parse(Environment.GetEnvironmentVariable("FIGHTS") ?? "0");

    [Fact]
    public void Every_second_fight_is_the_performers()
    {
        if (s_Fights == 0)
            return;
        var folder = Directory.CreateTempSubdirectory("fights-").FullName;
        using (var servers = ServerHost.Start(new ServerSettings { DataFolder = folder }))
        {
            var ends = Enumerable
                .Range(1, s_Fights)
                .AsParallel()
                .WithDegreeOfParallelism(AtOnce)
                .Select(live => Fight(servers, live))
                .ToArray();
            foreach (var end in ends)
                output.WriteLine(end);
            foreach (var group in ends.GroupBy(end => end.Split(' ')[0]))
                output.WriteLine($"{group.Count()} of {s_Fights}: {group.Key}");
        }
        Directory.Delete(folder, recursive: true);
    }

    /// Each performer has a live of her own, so that several fights run at once.
    static string Fight(ServerHost servers, int live)
    {
        const string Mark = "Info: ";
        using var partner = new PerformerDevice(servers, "FieldBattle", live, Sora, isRehearsal: true);
        Assert.True(SpinWait.SpinUntil(() => partner.Heard("tell who 0") || partner.HasEnded, Patience));
        foreach (var other in servers.Game.Master.Neighbours[..3])
            partner.Send($"local {other.Id} - {other.Name}");
        Assert.True(SpinWait.SpinUntil(() => partner.HasEnded, Patience));
        return partner.Log.First(line => line.Contains(" s; left: "))[Mark.Length..];
    }
}
