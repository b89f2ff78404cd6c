using SDL;

namespace Engine;

/// <summary>The machine's camera. Without one, or without leave to use it, `Picture` stays empty.</summary>
public sealed unsafe class DeviceCamera : IDisposable
{
    SDL_Camera* camera;
    Texture? picture;
    byte[] pixels = [];

    /// <summary>What it sees; the same texture as long as its size stays.</summary>
    public Texture? Picture => picture;
    public bool IsRunning => camera is not null;

    /// <summary>The machine has a camera.</summary>
    public static bool IsThere => First() is not null;

    static SDL_CameraID? First()
    {
        if (!Device.HasWindow || !SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA))
            return null;
        int count;
        var found = SDL3.SDL_GetCameras(&count);
        SDL_CameraID? first = found is not null && count > 0 ? found[0] : null;
        SDL3.SDL_free(found);
        return first;
    }

    /// <summary>The first one there is. False when there is none.</summary>
    public bool Start()
    {
        if (!IsRunning && First() is { } first)
            camera = SDL3.SDL_OpenCamera(first, null);
        return IsRunning;
    }

    /// <summary>Takes the newest picture, once a frame. It costs nothing when there is none.</summary>
    public void Update()
    {
        if (!IsRunning)
            return;
        ulong time;
        var frame = SDL3.SDL_AcquireCameraFrame(camera, &time);
        if (frame is null)
            return;
        var plain = SDL3.SDL_ConvertSurface(frame, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        SDL3.SDL_ReleaseCameraFrame(camera, frame);
        if (plain is null)
            return;
        Take(plain);
        SDL3.SDL_DestroySurface(plain);
    }

    public void Dispose()
    {
        if (IsRunning)
            SDL3.SDL_CloseCamera(camera);
        camera = null;
        picture?.Free();
        picture = null;
    }

    // Its rows begin at the top.
    void Take(SDL_Surface* frame)
    {
        var row = frame->w * 4;
        if (picture is null || picture.Width != frame->w || picture.Height != frame->h)
        {
            picture?.Free();
            picture = Texture.Create(frame->w, frame->h);
            pixels = new byte[row * frame->h];
        }
        for (var y = 0; y < frame->h; y++)
            new ReadOnlySpan<byte>((byte*)frame->pixels + y * frame->pitch, row).CopyTo(
                pixels.AsSpan((frame->h - 1 - y) * row)
            );
        picture.WritePixels(pixels);
    }
}
