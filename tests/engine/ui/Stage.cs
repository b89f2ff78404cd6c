namespace Tests.Engine.Ui;

/// <summary>A canvas over the whole screen, and a finger that a test moves about in the canvas's units, counted from the upper left corner as drawings are.</summary>
public sealed class Stage : IDisposable
{
    readonly BareEngine engine = new();

    public Stage()
    {
        Canvas = new SceneObject("Canvas", null, withBox: true).Add<Canvas>();
        Canvas.Kind = CanvasKind.Screen;
        engine.Step();
    }

    public Canvas Canvas { get; }
    public EngineHost Host => engine.Host;

    public void Step(int frames = 1, float seconds = 1f / 60) => engine.Step(frames, seconds);

    public T Add<T>(float left, float top, float width, float height, SceneObject? parent = null)
        where T : Component
    {
        var box = (Box)new SceneObject(typeof(T).Name, parent ?? Canvas.Object).Transform;
        box.AnchorMin = Vector2.UnitY;
        box.AnchorMax = Vector2.UnitY;
        box.Pivot = Vector2.UnitY;
        box.Anchored = new(left, -top);
        box.Size = new(width, height);
        return typeof(T) == typeof(Box) ? (T)(Component)box : box.Object.Add<T>();
    }

    /// <summary>A control with an image that feels the finger.</summary>
    public T AddControl<T>(float left, float top, float width, float height, SceneObject? parent = null)
        where T : Control
    {
        var control = Add<T>(left, top, width, height, parent);
        control.Target = control.Object.Add<Image>();
        return control;
    }

    public void Touch(TouchPhase phase, float x, float y, int finger = 0)
    {
        var screen = Canvas.Box.Size;
        Host.Touch(finger, phase, new(x / screen.X, 1 - y / screen.Y));
        Step();
    }

    public void Tap(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
    }

    /// <summary>Drags a finger along this way in so many frames.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 5, bool lifts = true)
    {
        Touch(TouchPhase.Began, from.X, from.Y);
        for (var i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)frames);
            Touch(TouchPhase.Moved, at.X, at.Y);
        }
        if (lifts)
            Touch(TouchPhase.Ended, to.X, to.Y);
    }

    public void Dispose() => engine.Dispose();
}
