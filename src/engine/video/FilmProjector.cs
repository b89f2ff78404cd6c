namespace Engine;

/// <summary>Brings a film's pictures onto a texture. Each is read beside the main thread before its time comes.</summary>
internal sealed class FilmProjector(Film film) : IThreadPoolWorkItem
{
    readonly ManualResetEventSlim isRead = new(true);
    readonly byte[] picture = new byte[film.Width * film.Height * 4],
        turned = new byte[film.Width * film.Height * 4];
    int index = -1;
    Exception? failure;

    public Texture Screen { get; } =
        new()
        {
            Width = film.Width,
            Height = film.Height,
            KeepsPixels = true,
        };

    /// <summary>Returns false while the wanted picture is still being read: the last one then stays a little longer. An engine that is stepped waits for the picture.</summary>
    public bool Show(int wanted)
    {
        if (Background.IsThreaded && !isRead.IsSet)
            return false;
        isRead.Wait();
        if (index != wanted)
        {
            Read(wanted);
            if (Background.IsThreaded)
                return false;
            isRead.Wait();
        }
        if (failure is not null)
            throw failure;
        Screen.WritePixels(turned);
        Read((wanted + 1) % film.PictureCount);
        return true;
    }

    void Read(int next)
    {
        index = next;
        failure = null;
        isRead.Reset();
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            film.ReadPicture(index, picture);
            // textures begin with the lowest row
            var row = film.Width * 4;
            for (var y = 0; y < film.Height; y++)
                picture.AsSpan(y * row, row).CopyTo(turned.AsSpan((film.Height - 1 - y) * row));
        }
        catch (Exception error)
        {
            failure = error;
        }
        isRead.Set();
    }
}
