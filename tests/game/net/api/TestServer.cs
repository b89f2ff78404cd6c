using System.Net;
using System.Net.Sockets;

namespace Tests.Game.Net;

/// <summary>A real HTTP server on this machine that gives the answers it is told, in their order, and remembers what it was asked.</summary>
public sealed class TestServer : IDisposable
{
    public sealed record Asked(string Method, string Address, Dictionary<string, string> Headers, byte[] Body);

    public sealed record Answer(int Status, byte[] Body, params (string Name, string Value)[] Headers);

    readonly HttpListener listener = new();

    public TestServer()
    {
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        Address = new Uri($"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/");
        probe.Stop();
        listener.Prefixes.Add(Address.AbsoluteUri);
        listener.Start();
        Task.Run(Serve);
    }

    public Uri Address { get; }
    public List<Asked> Requests { get; } = [];
    public required Func<Asked, Answer> Answers { get; init; }

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        while (listener.IsListening)
            try
            {
                using var response = await Handle(await listener.GetContextAsync());
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or IOException) { }
    }

    async Task<HttpListenerResponse> Handle(HttpListenerContext call)
    {
        using var body = new MemoryStream();
        await call.Request.InputStream.CopyToAsync(body);
        var headers = call.Request.Headers.AllKeys.ToDictionary(name => name!, name => call.Request.Headers[name]!);
        var asked = new Asked(call.Request.HttpMethod, call.Request.RawUrl!, headers, body.ToArray());
        lock (Requests)
            Requests.Add(asked);
        var answer = Answers(asked);
        call.Response.StatusCode = answer.Status;
        call.Response.ContentLength64 = answer.Body.Length;
        // A new connection for each call, so that what is left of one answer can't become the beginning of the next.
        call.Response.KeepAlive = false;
        foreach (var (name, value) in answer.Headers)
            call.Response.AddHeader(name, value);
        await call.Response.OutputStream.WriteAsync(answer.Body);
        return call.Response;
    }
}
