/*
 * Sends a file and then a stream to a local test server and steps the engine until each upload has
 * completed, since the outcome is read from the returned object and not thrown.
 */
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
        // One status is taken for each request, so the first upload succeeds and the second is
        // refused. A further request would find the queue empty.
        var statuses = new Queue<int>([200, 403]);
        using var server = new TestServer { Answers = _ => new(statuses.Dequeue(), []) };
        var bytes = new byte[100_000];
        Random.Shared.NextBytes(bytes);
        var file = Path.Combine(engine.DataFolder, "file");
        File.WriteAllBytes(file, bytes);

        var sent = DataUploader.Upload(server.Address.AbsoluteUri, file);
        engine.StepUntil(() => sent.Completed);
        Assert.True(sent is { Succeeded: true, Progress: 1 });
        Assert.Equal("PUT", server.Requests[0].Method);
        Assert.Equal(bytes, server.Requests[0].Body);

        var refused = DataUploader.Upload(server.Address.AbsoluteUri, new MemoryStream(bytes));
        engine.StepUntil(() => refused.Completed);
        Assert.Equal("Upload error. status: 403", refused.Error!.Message);
    }
}
