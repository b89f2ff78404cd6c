using System.Net.Http.Headers;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Engine;

/// <summary>One request. It runs on other threads and ends on the main one.</summary>
public sealed class WebCall : IDisposable, IWait
{
    /// <summary>When the length of an answer is unknown, this many bytes count as half of it.</summary>
    const float UsualLength = 1 << 20;

    static readonly HttpRequestOptionsKey<WebCall> Caller = new("caller");

    readonly HttpRequestMessage request;
    readonly List<(string Name, string Value)> headers = [];
    readonly CancellationTokenSource cancellation = new();
    HttpResponseHeaders? answerHeaders;
    HttpContentHeaders? contentHeaders;
    long received,
        length;
    bool isSent,
        isAborted;

    /// <summary>A full http or https address; anything else is an error.</summary>
    public WebCall(string address, string method = "GET")
    {
        var uri = new Uri(address, UriKind.Absolute);
        if (uri.Scheme is not ("http" or "https"))
            throw new ArgumentException($"{address} is neither http nor https");
        request = new HttpRequestMessage(new HttpMethod(method), uri);
    }

    public void SetHeader(string name, string value)
    {
        headers.RemoveAll(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        headers.Add((name, value));
    }

    public byte[]? Body { get; set; }

    /// <summary>The limit for the call, once the server is reached; 0 waits for ever.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>The limit for reaching the server; 0 leaves it to the system.</summary>
    public int ConnectSeconds { get; set; }
    public bool FollowsRedirects { get; set; } = true;

    /// <summary>Writes the answer there instead of keeping it: whole and closed once `IsDone`. After an error there is no file.</summary>
    public string? ToFile { get; set; }

    /// <summary>Asked with the server's name after the system's own check has passed: it can only refuse. Connections are kept for each checker, so give the same one every time.</summary>
    public Func<Uri, X509Chain, bool>? Certificate { get; set; }

    /// <summary>The proxy to go through; the system's own when there is none.</summary>
    public Uri? Proxy { get; set; }

    public bool IsDone { get; private set; }
    public bool KeepWaiting => !IsDone;

    /// <summary>Grows with whatever arrives, also when the length is unknown.</summary>
    public float Progress
    {
        get
        {
            if (IsDone)
                return 1;
            var whole = Interlocked.Read(ref length);
            return whole > 0 ? MathF.Min(1, (float)Received / whole) : Received / (Received + UsualLength);
        }
    }
    public long Received => Interlocked.Read(ref received);

    /// <summary>0 when nothing answered.</summary>
    public int Status { get; private set; }

    /// <summary>Set when nothing answered, and for status 400 and above.</summary>
    public string? Error { get; private set; }
    public ReadOnlyMemory<byte> Answer { get; private set; }
    public string Text => Encoding.UTF8.GetString(Answer.Span);

    /// <summary>PNG or JPEG; null when the answer is no picture.</summary>
    public Texture? Picture() => Texture.Decode(Answer.Span);

    /// <summary>A header of the answer; several of the same name are joined with commas.</summary>
    public string? Header(string name)
    {
        if (
            answerHeaders?.TryGetValues(name, out var values) == true
            || contentHeaders?.TryGetValues(name, out values) == true
        )
            return string.Join(", ", values);
        return null;
    }

    /// <summary>All headers of the answer.</summary>
    public IEnumerable<KeyValuePair<string, IEnumerable<string>>> Headers =>
        answerHeaders is null ? [] : answerHeaders.Concat(contentHeaders!);

    public WebCall Send()
    {
        if (isSent)
            throw new InvalidOperationException($"{request.RequestUri} was sent already: make a new call");
        isSent = true;
        request.Options.Set(Caller, this);
        LimitAnswer();
        Task.Run(Run);
        return this;
    }

    void LimitAnswer()
    {
        if (TimeoutSeconds > 0 && !IsDone)
            cancellation.CancelAfter(TimeSpan.FromSeconds(TimeoutSeconds));
    }

    /// <summary>A new connection was made for a request: only now its answer has to hurry.</summary>
    internal static void OnConnected(HttpRequestMessage request)
    {
        if (request.Options.TryGetValue(Caller, out var call))
            call.LimitAnswer();
    }

    public void Abort()
    {
        if (IsDone || isAborted)
            return;
        isAborted = true;
        cancellation.Cancel();
    }

    public void Dispose() => Abort();

    async Task Run()
    {
        var status = 0;
        string? error = null;
        ReadOnlyMemory<byte> answer = default;
        try
        {
            Fill();
            using var response = await WebClients
                .For(new(FollowsRedirects, Certificate, Proxy, ConnectSeconds))
                .SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation.Token)
                .ConfigureAwait(false);
            answerHeaders = response.Headers;
            contentHeaders = response.Content.Headers;
            var isError = (int)response.StatusCode >= 400;
            answer = await Read(response.Content, isError ? null : ToFile).ConfigureAwait(false);
            status = (int)response.StatusCode;
            error = isError ? $"{status} {response.ReasonPhrase}".TrimEnd() : null;
        }
        catch (Exception failure)
        {
            error =
                isAborted ? "aborted"
                : cancellation.IsCancellationRequested ? $"no answer within {TimeoutSeconds} s"
                : Reason(failure);
        }
        MainThread.Post(() =>
        {
            Status = status;
            Error = error;
            Answer = answer;
            IsDone = true;
            request.Dispose();
            cancellation.Dispose();
        });
    }

    void Fill()
    {
        if (Body is not null)
            request.Content = new ByteArrayContent(Body);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
    }

    async Task<ReadOnlyMemory<byte>> Read(HttpContent content, string? path)
    {
        Interlocked.Exchange(ref length, content.Headers.ContentLength ?? 0);
        await using var source = await content.ReadAsStreamAsync(cancellation.Token).ConfigureAwait(false);
        if (path is null)
        {
            var kept = new MemoryStream();
            await Copy(source, kept).ConfigureAwait(false);
            return kept.GetBuffer().AsMemory(0, (int)kept.Length);
        }
        // A name of its own, since the place may already belong to the next call when this one is aborted.
        var partial = $"{path}.{Guid.NewGuid():N}";
        try
        {
            await using (var file = new FileStream(partial, FileMode.Create, FileAccess.Write))
                await Copy(source, file).ConfigureAwait(false);
            File.Move(partial, path, overwrite: true);
        }
        catch
        {
            File.Delete(partial);
            throw;
        }
        return default;
    }

    async Task Copy(Stream source, Stream target)
    {
        var buffer = new byte[1 << 16];
        while (await source.ReadAsync(buffer, cancellation.Token).ConfigureAwait(false) is > 0 and var count)
        {
            await target.WriteAsync(buffer.AsMemory(0, count), cancellation.Token).ConfigureAwait(false);
            Interlocked.Add(ref received, count);
        }
    }

    /// <summary>The innermost one says what happened: the outer ones only that something did.</summary>
    static string Reason(Exception failure) => failure.GetBaseException().Message;
}
