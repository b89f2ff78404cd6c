using Brevant;
using Tests.Engine;
using Tests.Game.Net;

namespace Tests.Game.App.Requests;

[Collection("engine")]
public class DataUploaderTests
{
    [Fact]
    public void A_file_arrives_whole_and_a_refusal_is_told()
    {
        using var engine = new BareEngine();
        var statuses = new Queue<int>([200, 403]);
        using var server = new TestServer { Answers = _ => new(statuses.Dequeue(), []) };
        var bytes = new byte[100_000];
        Random.Shared.NextBytes(bytes);
        var file = Path.Combine(engine.DataFolder, "file");
        File.WriteAllBytes(file, bytes);

        var sent = DataUploader.Upload(server.Address.AbsoluteUri, file);
        WaitFor(engine, sent);
        Assert.True(sent is { Succeeded: true, Progress: 1 });
        Assert.Equal("PUT", server.Requests[0].Method);
        Assert.Equal(bytes, server.Requests[0].Body);

        var refused = DataUploader.Upload(server.Address.AbsoluteUri, new MemoryStream(bytes));
        WaitFor(engine, refused);
        Assert.Equal("Upload error. status: 403", refused.Error!.Message);
    }

    static void WaitFor(BareEngine engine, DataUploader.Context upload) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    engine.Step();
                    return upload.Completed;
                },
                10_000
            )
        );
}
