/*
 * Keeps an on/off state in step with its mark and its group. A click or a setter changes a value,
 * then `Settle` shows or hides `Mark` and lets `Group` turn the others off.
 */
namespace Engine;

public class Toggle : Control, IPointerClick
{
    public virtual void OnPointerClick(Pointer pointer)
    {
        if (IsUsable && !(IsOn && Group is { AllowsNone: false }))
            IsOn = !IsOn;
    }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            // Stored before `Settle`, because the group reads `IsOn`. The others turn off first,
            // so their `Changed` comes before this one's.
            field = value;
            Settle();
            if (IsCreated)
                Changed?.Invoke(value);
        }
    }
    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            Settle();
        }
    }
    public Graphic? Mark
    {
        get;
        set
        {
            field = value;
            Settle();
        }
    }
    public event Action<bool>? Changed;

    internal override void WakeUp()
    {
        base.WakeUp();
        Settle();
    }

    internal override void FallAsleep()
    {
        base.FallAsleep();
        Group?.Members.Remove(this);
    }

    void Settle()
    {
        // Until it runs, values are only stored; `WakeUp` settles them.
        if (!IsRunning)
            return;
        Mark?.Object.ActiveSelf = IsOn;
        Group?.Take(this);
    }
}
