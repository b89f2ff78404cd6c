using LocalServers;
using Tests.Game.Realtime.Games;

namespace Benchmarks;

/// How snowball fights end when neighbours alone stand against the performer. She should win every second one.
static class Fights
{
    const int Sora = 4,
        Count = 100,
        AtOnce = 4;
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(30);

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("fights-").FullName;
        using (var servers = ServerHost.Start(new ServerSettings { DataFolder = folder }))
        {
            var ends = Enumerable
                .Range(1, Count)
                .AsParallel()
                .WithDegreeOfParallelism(AtOnce)
                .Select(live => Fight(servers, live))
                .ToArray();
            foreach (var end in ends)
                Console.WriteLine(end);
            foreach (var group in ends.GroupBy(end => end.Split(' ')[0]))
                Console.WriteLine($"{group.Count()} of {Count}: {group.Key}");
        }
        Directory.Delete(folder, recursive: true);
    }

    /// Each performer has a live of her own, so that several fights run at once.
    static string Fight(ServerHost servers, int live)
    {
        const string Mark = "Info: ";
        using var partner = new PerformerDevice(servers, "FieldBattle", live, Sora, isRehearsal: true);
        SpinWait.SpinUntil(() => partner.Heard("tell who 0") || partner.HasEnded, Patience);
        foreach (var other in servers.Game.Master.Neighbours[..3])
            partner.Send($"local {other.Id} - {other.Name}");
        SpinWait.SpinUntil(() => partner.HasEnded, Patience);
        return partner.Log.First(line => line.Contains(" s; left: "))[Mark.Length..];
    }
}
