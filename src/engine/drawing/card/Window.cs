using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// The program's window with its drawing context; off the screen the same context without a display.
internal static unsafe class Window
{
    static SDL_Window* window;
    static SDL_GLContextState* context;
    static bool isOffScreen;

    public static bool IsOpen => window != null;

    /// Somebody may look at it: neither off the screen nor minimised.
    public static bool IsVisible =>
        IsOpen && !isOffScreen && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) == 0;

    public static void Open(EngineOptions options)
    {
        isOffScreen = options.Mode == EngineMode.OffScreen;
        if (isOffScreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw Failure("no display");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        window = SDL_CreateWindow(
            options.Title,
            options.Width,
            options.Height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        );
        if (window == null)
            throw Failure("the window doesn't open");
        context = SDL_GL_CreateContext(window);
        if (context == null)
            throw Failure("there is no OpenGL 3.3");
        SDL_GL_SetSwapInterval(1);
        Card.Start(GL.GetApi(name => SDL_GL_GetProcAddress(name)));
    }

    public static (int Width, int Height) PixelSize()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (width, height);
    }

    public static void Show() => SDL_GL_SwapWindow(window);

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
        Card.Stop();
        if (context != null)
            SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        context = null;
        window = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    static InvalidOperationException Failure(string what) => new($"{what}: {SDL_GetError()}");
}
