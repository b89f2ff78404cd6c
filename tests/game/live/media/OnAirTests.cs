using Brevant.Net;
using LocalServers;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Media;

namespace Tests.Game.Live.Media;

[Collection("engine")]
public class OnAirTests
{
    const int LiveId = 8;

    /// Who comes into the middle of a live finds it where it is, within the few seconds that its files take.
    [Fact]
    public void A_broadcast_is_followed_by_its_files()
    {
        var folder = Directory.CreateTempSubdirectory("hall-").FullName;
        using (var servers = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false }))
        using (var hall = new Hall())
        {
            var start = DateTime.Now.AddSeconds(-20);
            var resource = servers.Game.Lives.OnAir(LiveId, start, servers.Url);
            var started = hall.Comm.DoInitialize(
                new PlayCdnImpl(),
                new PlayCdnImpl.Param { CdnResource = new RealtimeCdnResource(resource, "") },
                LiveId,
                hall.Events,
                null
            );
            servers.Game.Lives.Comment(LiveId, new ChatData { ID = 1, Message = "はじめまして" });
            hall.WaitFor(() => hall.Dancer(2) != null && hall.Comm.Timeline.Tick > 21000, "the live", inRealTime: true);
            Assert.True(started.Succeeded, started.Error?.ToString());
            for (var i = 0; i < 2; i++)
            {
                hall.Live(1);
                var late = (DateTime.Now - start).TotalMilliseconds + 1000 - hall.Comm.Timeline.Tick;
                Assert.InRange(late, 0, 5000);
            }
            Assert.Contains("はじめまして", hall.Comments);
        }
        Directory.Delete(folder, recursive: true);
    }
}
