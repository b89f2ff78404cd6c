namespace Brevant.UI;

/// <summary>Counts a displayed number up or down to a new one.</summary>
sealed class CountUp(float seconds = 0.3f)
{
    int start;
    float timer;

    public float Seconds { get; set; } = seconds;
    public int Shown { get; private set; }
    public int Target { get; private set; }
    public bool IsCounting { get; private set; }

    public void SetAtOnce(int amount)
    {
        Shown = Target = amount;
        IsCounting = false;
    }

    /// <summary>Begins to count from the displayed number. Returns false when that is the target already.</summary>
    public bool Begin(int target)
    {
        Target = target;
        start = Shown;
        timer = 0;
        return IsCounting = Shown != Target;
    }

    /// <summary>Returns false when it has reached the target.</summary>
    public bool Step()
    {
        timer += Clock.Delta;
        Shown = timer >= Seconds ? Target : (int)double.Lerp(start, Target, timer / Seconds);
        return IsCounting = timer < Seconds;
    }
}
