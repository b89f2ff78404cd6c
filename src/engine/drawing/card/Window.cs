/*
 * Opens one SDL window with an OpenGL 3.3 core context, gives the context's functions to `Card`,
 * and shows what was drawn by swapping buffers. The state is static, and a null `window` means
 * closed. `Open` must come before whatever needs the context, and `Close` takes things down in the
 * opposite order. Off the screen only the video driver and the choice of size differ.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's window with its drawing context; off the screen the same context without a display.</summary>
internal static unsafe class Window
{
    const float TitleBarHeight = 32;

    static SDL_Window* window;
    static SDL_GLContextState* context;
    static bool isOffScreen;

    public static bool IsOpen => window is not null;

    /// <summary>True unless the program runs off the screen or its window is minimised.</summary>
    public static bool IsVisible =>
        IsOpen && !isOffScreen && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) == 0;

    public static void Open(EngineOptions options)
    {
        isOffScreen = options.Mode == EngineMode.OffScreen;
        // SDL picks its driver when video starts, so the hint has to come before that.
        if (isOffScreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw Failure("no display");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        // The window needs no depth of its own, since `Targets.ToWindow` copies only colour into
        // it. These attributes count only if set before the window is created.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var (width, height) = isOffScreen ? (options.Width, options.Height) : Fitting(options.Width, options.Height);
        window = SDL_CreateWindow(
            options.Title,
            width,
            height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        );
        if (window is null)
            throw Failure("the window doesn't open");
        if (options.Icon is { } icon)
            SetIcon(Path.Combine(options.ContentFolder, icon));
        context = SDL_GL_CreateContext(window);
        if (context is null)
            throw Failure("there is no OpenGL 3.3");
        SDL_GL_SetSwapInterval(1);
        // Function addresses are asked for last, when the new context is current.
        Card.Start(GL.GetApi(name => SDL_GL_GetProcAddress(name)));
    }

    /// <summary>Scales the window as this display scales everything, but makes it no larger than there is room for.</summary>
    static (int, int) Fitting(int width, int height)
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room))
            return (width, height);
        // The scale starts at 1 or more but may end below 1 where room is short. For 1280 by 720
        // at scale 2 in a room of 1920 by 1200, the width allows 1.5 and the height (1200 - 64) /
        // 720, about 1.58; so the window becomes 1920 by 1080.
        var scale = Math.Max(SDL_GetDisplayContentScale(display), 1);
        scale = MathF.Min(scale, MathF.Min((float)room.w / width, (room.h - TitleBarHeight * scale) / height));
        return ((int)(width * scale), (int)(height * scale));
    }

    static void SetIcon(string file)
    {
        // The surface uses the picture's pixels without copying them, so the picture has to
        // outlive it.
        using var picture = new SpriteDrawing(file, File.ReadAllBytes(file)).Rasterise(1);
        var surface = SDL_CreateSurfaceFrom(
            picture.Width,
            picture.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            picture.GetPixels(),
            picture.RowBytes
        );
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    public static (int Width, int Height) PixelSize()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (width, height);
    }

    public static void Show() => SDL_GL_SwapWindow(window);

    /// <summary>Lets the window ask for attention. Any thread may call, also while the window is minimised and no frame runs.</summary>
    public static void CallForAttention() => SDL_RunOnMainThread(&Flash, 0, false);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Flash(nint _)
    {
        // The call may wait for the main thread, and the window may be closed by then.
        if (IsOpen)
            SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    public static void KeepAwake(bool awake)
    {
        if (awake)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        // Before the context goes, since the card's things can only be deleted while it lives.
        Card.Stop();
        if (context is not null)
            SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        context = null;
        window = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    static InvalidOperationException Failure(string what) => new($"{what}: {SDL_GetError()}");
}
