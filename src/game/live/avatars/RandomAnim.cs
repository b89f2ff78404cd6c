namespace Brevant;

/// <summary>Changes between the states of the animator beside it, as the dice fall.</summary>
public sealed class RandomAnim : Component
{
    /// <summary>How long a change takes, as a share of the next motion.</summary>
    const float kFadeSec = 0.5f;

    Animator animator;
    float sec;

    /// <summary>Seconds between two changes.</summary>
    public float NextSec { get; set; } = 2;

    protected override void OnCreated() => animator = Object.Get<Animator>()!;

    protected override void OnFrame()
    {
        sec += Clock.Delta;
        if (sec < NextSec || animator.Controller is not { Motions: { Count: > 0 } motions })
            return;
        sec -= NextSec;
        var next = motions[Dice.Random.Next(motions.Count)];
        animator.CrossFade(next.AssetName, next.Length * kFadeSec);
    }
}
