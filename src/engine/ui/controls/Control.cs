using System.Numerics;

namespace Engine;

/// <summary>
/// What a finger can use. Its tint follows its state; an animator beside it gets the state's name as a trigger.
/// Its pointer handlers may be overridden; an override that doesn't call the base keeps the control from noticing.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerLeave
{
    const float SinkSeconds = 0.06f,
        RiseSeconds = 0.12f;

    readonly List<int> fingers = [];
    int fingersInside;
    ControlState shown;
    Graphic? shownOn;
    Tween? tinting,
        sinking;

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (!IsUsable)
            return;
        fingers.Add(pointer.Id);
        ShowState();
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        fingers.Remove(pointer.Id);
        ShowState();
    }

    public virtual void OnPointerEnter(Pointer pointer)
    {
        fingersInside++;
        ShowState();
    }

    public virtual void OnPointerLeave(Pointer pointer)
    {
        fingersInside = Math.Max(0, fingersInside - 1);
        ShowState();
    }

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>`Interactable`, and so are all groups above it.</summary>
    public bool IsUsable => Interactable && IsRunning && CanvasGroup.LetsUse(Object);
    public Graphic? Target
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                TakeTarget();
        }
    }

    /// <summary>White in every state unless set.</summary>
    public ControlColors Colors
    {
        get;
        set
        {
            field = value;
            ShowState(again: true);
        }
    } = ControlColors.White;
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    /// <summary>Sinks by `PressDepth` while pressed or disabled.</summary>
    public Box? Content { get; set; }
    public float PressDepth { get; set; } = 8;

    /// <summary>Texts and icons on it, which take `DisabledInk` while it is disabled.</summary>
    public IList<Graphic> Inks { get; set; } = [];

    /// <summary>`#6B6452` unless set.</summary>
    public Color DisabledInk { get; set; } = new(0x6B / 255f, 0x64 / 255f, 0x52 / 255f);

    /// <summary>Disabled by its own `Interactable` alone: a group that blocks for a moment changes no looks.</summary>
    public ControlState State
    {
        get
        {
            if (!Interactable)
                return ControlState.Disabled;
            if (fingers.Count > 0 && fingersInside > 0)
                return ControlState.Pressed;
            if (Pointer.Selected == Object)
                return ControlState.Selected;
            return fingers.Count > 0 ? ControlState.Highlighted : ControlState.Normal;
        }
    }

    protected virtual void OnStateChanged(ControlState state, bool atOnce) { }

    internal override void WakeUp()
    {
        TakeTarget();
        ShowState(again: true);
    }

    internal override void FallAsleep()
    {
        fingers.Clear();
        fingersInside = 0;
        if (shownOn is not null)
            shownOn.Controls--;
        shownOn = null;
    }

    void TakeTarget()
    {
        if (shownOn is not null)
            shownOn.Controls--;
        shownOn = Target;
        if (shownOn is not null)
            shownOn.Controls++;
        ShowState(again: true);
    }

    /// <summary>`again` shows it at once, whatever showed before.</summary>
    private protected void ShowState(bool again = false)
    {
        if (!IsRunning || State == shown && !again)
            return;
        shown = State;
        Tint(again);
        if (Target is Image image)
            image.StateSprite = shown switch
            {
                ControlState.Pressed => PressedSprite,
                ControlState.Disabled => DisabledSprite,
                _ => null,
            };
        foreach (var ink in Inks)
            ink.Ink = shown == ControlState.Disabled ? DisabledInk : null;
        Sink(again);
        if (!again && Object.TryGet(out Animator? animator) && animator.HasParameter(shown.ToString()))
            animator.SetTrigger(shown.ToString());
        OnStateChanged(shown, again);
    }

    void Tint(bool atOnce)
    {
        tinting?.Kill();
        if (Target is not { } target)
            return;
        var wanted = Colors.Of(shown);
        if (atOnce || Colors.FadeSeconds <= 0 || target.Tint == wanted)
            target.Tint = wanted;
        else
            tinting = Tween
                .Value(target.Tint, wanted, Colors.FadeSeconds, tint => target.Tint = tint, this)
                .InRealTime();
    }

    void Sink(bool atOnce)
    {
        sinking?.Kill();
        if (Content is not { } content)
            return;
        var isDown = shown is ControlState.Pressed or ControlState.Disabled;
        float from = content.Shift.Y,
            to = isDown ? -PressDepth : 0;
        if (atOnce || from == to)
            content.Shift = new Vector2(0, to);
        else
            sinking = Tween
                .Value(from, to, isDown ? SinkSeconds : RiseSeconds, y => content.Shift = new Vector2(0, y), this)
                .Ease(isDown ? Easing.OutQuad : Easing.OutBack)
                .InRealTime();
    }
}

public enum ControlState
{
    Normal,
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}
