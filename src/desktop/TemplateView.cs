using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>One template alone, as it is written: its animators stand still, and the game's own classes, which would wait for a server or for the way in, stay away.</summary>
static class TemplateView
{
    const float FrameSeconds = .1f;
    static readonly Color Ground = new(.95f, .89f, .77f);

    public static void Show(string path)
    {
        if (BuiltIn.Load<SceneObject>(path) is not { } template)
        {
            EngineLog.Write(LogKind.Error, $"there is no template {path}");
            return;
        }
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Clears = ClearKind.Color;
        camera.Background = Ground;
        var stage = template.Transform is Box ? Canvas() : World(camera);
        stage.ActiveSelf = false;
        var shown = template.Copy(stage);
        foreach (var animator in shown.GetAllInChildren<Animator>(inactiveToo: true))
            animator.Enabled = false;
        foreach (var component in shown.GetAllInChildren<Component>(inactiveToo: true))
            if (component.GetType().Assembly != typeof(Component).Assembly)
                component.RemoveSelf();
        stage.ActiveSelf = true;
    }

    /// <summary>Shows the template until the task ends. The window stays responsive, and each frame leaves the task some time.</summary>
    public static void ShowUntil(string path, Task end, EngineHost engine)
    {
        Show(path);
        while (!end.IsCompleted && !engine.HasQuit)
        {
            engine.Step(FrameSeconds);
            Task.WaitAny([end], TimeSpan.FromSeconds(FrameSeconds));
        }
    }

    static SceneObject Canvas()
    {
        var canvas = new SceneObject("Canvas", withBox: true);
        canvas.Add<Canvas>().Kind = CanvasKind.Screen;
        return canvas;
    }

    static SceneObject World(Camera camera)
    {
        camera.Transform.Position = new Vector3(0, 1, -3);
        var sun = new SceneObject("Sun").Add<Light>();
        sun.Transform.LocalAngles = new Vector3(45, 30, 0);
        Drawing.Sun = sun;
        return new SceneObject("World");
    }
}
