namespace Brevant.Live.Service;

/// <summary>Explains a control, and fades once the player has used it.</summary>
public sealed class UiGuidePop : Component
{
    public CanvasGroup? target_canvas_group;

    /// <summary>The part that the player moves: then he has understood.</summary>
    public Transform? check_target;
    public eCheckTargetType check_target_type;
    public float show_rate = 1;

    /// <summary>How much of `show_rate` goes in a second, or with each use.</summary>
    public float bias = 1;
    public float check_target_param = 10;
    float show_rate_post = 1;
    bool hasStarted;

    public enum eCheckTargetType
    {
        LocalPositionSize = 0,
        Timer = 1,
    }

    protected override void OnEnabled()
    {
        if (!hasStarted)
        {
            hasStarted = true;
            show_rate_post = show_rate;
        }
        show_rate = show_rate_post;
    }

    protected override void OnFrame()
    {
        if (target_canvas_group is null)
            return;
        if (show_rate <= 0)
        {
            Object.ActiveSelf = false;
            return;
        }
        if (
            check_target_type == eCheckTargetType.Timer
            || check_target.Exists() && check_target.LocalPosition.Length() >= check_target_param
        )
            ReactionTimer();
        target_canvas_group.Alpha = Math.Clamp(show_rate, 0, 1);
    }

    public void ReactionTimer() => Lose(Clock.Delta * bias);

    public void ReactionCounter() => Lose(bias);

    void Lose(float share)
    {
        if (Object.Active)
            show_rate -= share;
    }
}
