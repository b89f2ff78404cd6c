/*
 * Checks web calls against a small HTTP server that runs inside the test, on the loopback address.
 * The constructor finds a free port and starts Serve, which hands each request to Answer, and the
 * path of the request decides how it is answered. Finish sends a call and steps the engine until
 * it is done, since a call ends only while the engine steps. Dispose closes the server first,
 * which also ends the loop in Serve.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests.Engine.Web;

[Collection("engine")]
public sealed class WebCallTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly HttpListener server = new();
    readonly string address;

    public WebCallTests()
    {
        // Port 0 lets the system choose a free one. The listener below needs a definite number in
        // its prefix, so the probe reads it and gives it back.
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        probe.Stop();
        server.Prefixes.Add(address);
        server.Start();
        // Not awaited, as the loop runs beside the test until the server is closed.
        _ = Serve();
    }

    public void Dispose()
    {
        server.Close();
        engine.Dispose();
    }

    async Task Serve()
    {
        while (server.IsListening)
            try
            {
                // The answer isn't awaited either, so a request to /slow, which never ends,
                // doesn't keep others waiting.
                _ = Answer(await server.GetContextAsync());
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                // Closing the server makes the pending wait throw, and this is the normal way out.
                return;
            }
    }

    static async Task Answer(HttpListenerContext call)
    {
        using var answer = call.Response;
        var path = call.Request.Url!.AbsolutePath;
        if (path == "/moved")
            answer.Redirect("/echo");
        else if (path == "/missing")
            answer.StatusCode = 404;
        else if (path == "/cut")
        {
            // Promises 100 bytes, sends 10 and breaks the connection, so that the caller sees an
            // answer which stops halfway.
            answer.ContentLength64 = 100;
            await answer.OutputStream.WriteAsync(new byte[10]);
            answer.Abort();
            return;
        }
        else if (path == "/slow")
            await Task.Delay(Timeout.Infinite);
        // Sends the request's content type back in a header, by which a test can tell what the
        // server received.
        answer.AddHeader("X-Kind", call.Request.Headers["Content-Type"] ?? "none");
        using var body = new MemoryStream();
        await call.Request.InputStream.CopyToAsync(body);
        await answer.OutputStream.WriteAsync(
            Encoding.UTF8.GetBytes($"{call.Request.HttpMethod} {path} {Encoding.UTF8.GetString(body.ToArray())}")
        );
    }

    WebCall Finish(WebCall call)
    {
        call.Send();
        // Even a quick answer may not end the call inside Send. Callers can thus rely on the end
        // coming in a later step.
        Assert.False(call.IsDone);
        engine.StepUntil(() => call.IsDone);
        return call;
    }

    [Fact]
    public void A_call_sends_its_body_and_headers_and_ends_on_the_main_thread()
    {
        var call = new WebCall(address + "echo", "POST") { Body = "本"u8.ToArray() };
        call.SetHeader("Content-Type", "text/first");
        // Names of headers ignore case, so this replaces the first value and the server must see
        // text/plain alone.
        call.SetHeader("content-type", "text/plain");
        Finish(call);
        Assert.Equal(
            (200, null, "POST /echo 本", "text/plain", 1f),
            (call.Status, call.Error, call.Text, call.Header("X-Kind"), call.Progress)
        );
        Assert.Equal(call.Answer.Length, call.Received);
        // A call can be sent only once, even after it has ended.
        Assert.Throws<InvalidOperationException>(call.Send);
    }

    [Theory]
    [InlineData("missing", true, 404, true)]
    [InlineData("moved", true, 200, false)]
    [InlineData("moved", false, 302, false)]
    [InlineData("cut", true, 0, true)]
    public void An_answer_is_written_whole_or_not_at_all(string path, bool follows, int status, bool isError)
    {
        var file = Path.Combine(engine.DataFolder, "answer");
        var call = Finish(new WebCall(address + path) { FollowsRedirects = follows, ToFile = file });
        // The file exists just when there is no error. A 302 that isn't followed counts as an
        // answer, a 404 as an error that keeps its status, and a broken answer has status 0
        // although its head had arrived.
        Assert.Equal((status, isError, !isError), (call.Status, call.Error is not null, File.Exists(file)));
    }

    [Fact]
    public void A_call_that_hangs_can_be_aborted()
    {
        var aborted = new WebCall(address + "slow");
        // Posted before the call is sent, but carried out only when the engine steps in Finish, so
        // it meets a call under way.
        MainThread.Post(aborted.Abort);
        Assert.Equal((0, "aborted"), (Finish(aborted).Status, aborted.Error));
    }

    /// <summary>A full queue takes no more connections and says nothing.</summary>
    [Fact]
    public void A_server_that_cannot_be_reached_is_given_up_before_a_slow_one()
    {
        using var full = new Socket(SocketType.Stream, ProtocolType.Tcp);
        full.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        // Nobody accepts connections here, and the eight sockets below fill the queue. They must
        // stay open until the call is over, or places would become free.
        full.Listen(0);
        var place = (IPEndPoint)full.LocalEndPoint!;
        Socket[] waiting = [.. Enumerable.Range(0, 8).Select(_ => new Socket(SocketType.Stream, ProtocolType.Tcp))];
        foreach (var one in waiting)
            _ = one.ConnectAsync(place);
        // With 600 seconds for the whole call, only the limit of 1 second for connecting can end
        // it soon.
        var call = Finish(new WebCall($"http://{place}/") { ConnectSeconds = 1, TimeoutSeconds = 600 });
        Assert.Equal((0, true), (call.Status, call.Error is not null));
        foreach (var one in waiting)
            one.Dispose();
    }

    /// <summary>
    /// The constructor itself must refuse these, before anything is sent. The kind of exception is
    /// left open.
    /// </summary>
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("not an address")]
    [InlineData("/relative")]
    public void Only_web_addresses_can_be_called(string wrong) => Assert.ThrowsAny<Exception>(() => new WebCall(wrong));
}
