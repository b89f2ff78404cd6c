namespace Engine;

/// <summary>A node of a blend tree: the figure's pose at the node's own time. Nodes advance together with animators, by game time.</summary>
public abstract class MotionNode
{
    private protected MotionNode() { }

    public double Time { get; set; }
    public double Speed { get; set; } = 1;
    public bool IsPlaying { get; set; } = true;
    public float Weight { get; set; } = 1;

    public static MotionNode Of(Motion motion) => new PlainNode(motion);

    public static MotionNode Of(AnimatorController controller) => new ControllerNode(controller);

    internal virtual void Advance(float seconds)
    {
        if (IsPlaying)
            Time += seconds * Speed;
    }

    /// <summary>Blends its pose over the values that are there already.</summary>
    internal abstract void Show(MovedValues values, float weight);

    sealed class PlainNode(Motion motion) : MotionNode
    {
        internal override void Show(MovedValues values, float weight) =>
            values.Add(motion, motion.Place(Time, motion.Loops), weight);
    }

    sealed class ControllerNode(AnimatorController controller) : MotionNode
    {
        readonly ControllerPlayer player = new(controller);
        double shown;

        internal override void Show(MovedValues values, float weight)
        {
            player.Advance((float)(Time - shown));
            shown = Time;
            player.Events.Clear();
            player.Show(values);
        }
    }
}
