/*
 * Streams a PUT body from a file or stream on a worker task while the caller holds a Context that
 * reports the progress and the end. Both Upload overloads go through Start, which runs Send in the
 * background and posts the outcome to the main thread. Send wraps the source in a Body, whose copy
 * loop updates the shared Context after each piece.
 */
using System.Net;
using Quorix;

namespace Brevant;

/// <summary>Sends a file or a stream to an address with PUT, piece by piece, so that it may be as long as it likes.</summary>
public static class DataUploader
{
    const int BufferSize = 10240;

    static readonly HttpClient Client = new() { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>One upload: it ends with true, or with an error. Disposing it stops it.</summary>
    public sealed class Context : Future<bool>
    {
        /// <summary>The uploaded share, from 0 to 1.</summary>
        public float Progress { get; internal set; }
    }

    public static Context Upload(string url, string filePath, byte[]? workBuffer = null) =>
        Start(async context =>
        {
            // The wide sharing lets others write, rename or delete the file during the upload.
            await using var file = new FileStream(
                filePath,
                FileMode.Open,
                FileAccess.Read,
                FileShare.ReadWrite | FileShare.Delete
            );
            // Awaited here, so that the file stays open until the sending has ended.
            await Send(url, file, workBuffer, context);
        });

    /// <summary>The stream stays open.</summary>
    public static Context Upload(string url, Stream stream, byte[]? workBuffer = null) =>
        Start(context => Send(url, stream, workBuffer, context));

    static Context Start(Func<Context, Task> send)
    {
        var context = new Context();
        Task.Run(() => send(context))
            .ContinueWith(sent =>
                MainThread.Post(() =>
                {
                    // A cancelled task carries no exception, so OperationCanceledException stands
                    // in for it.
                    if (sent.IsCompletedSuccessfully)
                        context.Success(true);
                    else
                        context.Fail(sent.Exception?.GetBaseException() ?? new OperationCanceledException());
                })
            );
        return context;
    }

    static async Task Send(string url, Stream stream, byte[]? workBuffer, Context context)
    {
        using var request = new HttpRequestMessage(HttpMethod.Put, url)
        {
            Content = new Body(stream, workBuffer ?? new byte[BufferSize], context),
        };
        using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        // Only 200 counts as success; 201 or 204 fails too.
        if (response.StatusCode != HttpStatusCode.OK)
            throw new HttpRequestException($"Upload error. status: {(int)response.StatusCode}");
        context.Progress = 1;
    }

    sealed class Body(Stream source, byte[] buffer, Context context) : HttpContent
    {
        /// <summary>
        /// Counts from the current position: a stream of 1000 bytes at position 200 sends 800.
        /// </summary>
        readonly long length = source.Length - source.Position;

        protected override bool TryComputeLength(out long computed)
        {
            computed = length;
            return true;
        }

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? transport)
        {
            for (var sent = 0L; await source.ReadAsync(buffer) is > 0 and var count; )
            {
                // Checked once per piece, so a disposed upload stops before its next write.
                ObjectDisposedException.ThrowIf(context.Disposed, context);
                await stream.WriteAsync(buffer.AsMemory(0, count));
                // With 25600 bytes and the default buffer this gives 0.4, 0.8 and 1.
                context.Progress = (float)(sent += count) / length;
            }
        }
    }
}
