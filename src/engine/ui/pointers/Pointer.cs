using System.Numerics;

namespace Engine;

/// <summary>One finger, or the mouse, and what it is doing.</summary>
public sealed class Pointer
{
    SceneObject? over;
    SceneObject? downHandler,
        clickHandler,
        dragHandler,
        entered;
    bool isDown;

    internal Pointer(int id) => Id = id;

    /// <summary>0 is the first finger and the mouse.</summary>
    public int Id { get; }
    public Vector2 Position { get; private set; }

    /// <summary>The way since the last frame; in `OnDragEnd` that of the last movement.</summary>
    public Vector2 Delta { get; private set; }
    public Vector2 PressPosition { get; private set; }
    public Vector2 Scroll { get; private set; }
    public bool IsDragging { get; private set; }

    /// <summary>The camera that shows what is under this pointer, or was under it when it was pressed.</summary>
    public Camera? Camera { get; private set; }
    public SceneObject? Pressed { get; private set; }
    public SceneObject? Over => over.Exists() ? over : null;

    /// <summary>Whether any finger, or this one, is on the UI. Right in the frame of the press.</summary>
    public static bool IsOverUi(int id = -1) => Pointers.IsOverUi(id);

    /// <summary>What lies under a point of the screen, from front to back: graphics that take pointers.</summary>
    public static void Find(Vector2 screenPoint, List<SceneObject> into)
    {
        into.Clear();
        HitTest.Find(screenPoint, into, firstAlone: false);
    }

    /// <summary>Switched off, fingers that are down are taken away without a click.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Points that a finger may move before a press becomes a drag.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>What the keyboard writes to.</summary>
    public static SceneObject? Selected { get; set; }

    internal bool IsOnUi => isDown && Over is not null;

    internal void Press(Vector2 position)
    {
        Position = PressPosition = position;
        Delta = default;
        isDown = true;
        IsDragging = false;
        over = HitTest.FindFirst(position);
        Camera = over?.GetInParents<Canvas>()?.SeenBy;
        if (Selected is { } selected && Pointers.HandlerOf<IPointerDown>(over) != selected)
            Selected = null;
        clickHandler = Pointers.HandlerOf<IPointerClick>(over);
        dragHandler = Pointers.HandlerOf<IDrag>(over) ?? Pointers.HandlerOf<IDragStart>(over);
        Pressed = Pointers.HandlerOf<IPointerDown>(over) ?? clickHandler;
        Enter();
        downHandler = Pointers.Send<IPointerDown, Pointer>(over, this, static (handler, pointer) =>
            handler.OnPointerDown(pointer)
        );
        downHandler ??= Pointers.HandlerOf<IPointerUp>(over);
        Pointers.Send<IDragPress, Pointer>(dragHandler, this, static (handler, pointer) =>
            handler.OnDragPress(pointer)
        );
    }

    internal void Move(Vector2 position, Vector2 delta)
    {
        Position = position;
        Delta = delta;
        over = HitTest.FindFirst(position);
        Enter();
        if (!IsDragging && dragHandler.Exists() && Vector2.Distance(position, PressPosition) >= DragThreshold)
            StartDrag();
        if (IsDragging)
            Pointers.Send<IDrag, Pointer>(dragHandler, this, static (handler, pointer) => handler.OnDrag(pointer));
    }

    /// <summary>Whoever felt the press doesn't any more, unless it is what is dragged.</summary>
    void StartDrag()
    {
        IsDragging = true;
        clickHandler = null;
        if (downHandler != dragHandler)
            Release();
        Pointers.Send<IDragStart, Pointer>(dragHandler, this, static (handler, pointer) =>
            handler.OnDragStart(pointer)
        );
    }

    internal void Lift(Vector2 position, bool clicks)
    {
        Position = position;
        over = HitTest.FindFirst(position);
        isDown = false;
        var clicked =
            clicks && clickHandler.Exists() && clickHandler == Pointers.HandlerOf<IPointerClick>(over)
                ? clickHandler
                : null;
        Release();
        if (clicked.Exists())
            Pointers.Send<IPointerClick, Pointer>(clicked, this, static (handler, pointer) =>
                handler.OnPointerClick(pointer)
            );
        if (IsDragging)
            Pointers.Send<IDragEnd, Pointer>(dragHandler, this, static (handler, pointer) =>
                handler.OnDragEnd(pointer)
            );
        IsDragging = false;
        over = Pressed = clickHandler = dragHandler = null;
        Enter();
    }

    void Release()
    {
        Pointers.Send<IPointerUp, Pointer>(downHandler, this, static (handler, pointer) =>
            handler.OnPointerUp(pointer)
        );
        downHandler = null;
        Pressed = null;
    }

    void Enter()
    {
        var now = Pointers.HandlerOf<IPointerEnter>(over) ?? Pointers.HandlerOf<IPointerLeave>(over);
        if (now == entered)
            return;
        if (entered.Exists())
            Pointers.Send<IPointerLeave, Pointer>(entered, this, static (handler, pointer) =>
                handler.OnPointerLeave(pointer)
            );
        entered = now;
        Pointers.Send<IPointerEnter, Pointer>(entered, this, static (handler, pointer) =>
            handler.OnPointerEnter(pointer)
        );
    }

    internal void Turn(Vector2 position, Vector2 wheel)
    {
        Position = position;
        Scroll = wheel;
        var under = HitTest.FindFirst(position);
        Pointers.Send<IScroll, Pointer>(under, this, static (handler, pointer) => handler.OnScroll(pointer));
        Scroll = default;
    }
}
