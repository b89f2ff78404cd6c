using Brevant.Realtime;

namespace Brevant.Share;

/// Marks a stage object's animator, whose states the live plays.
public class AnimatorInformation : Component, IInstrumentCustomData
{
    public Animator? Animator;

    /// Seconds from an event of the live to its state.
    public float Delay;
    public bool IsAutoPlay;
    public AutoPlaySetting AutoPlayData = new();

    protected override void OnCreated()
    {
        if (GameSync.IsValid && Animator.Exists())
            Animator.Object.Add<SyncSimpleAnimator>();
    }

    [Serializable]
    public class AutoPlaySetting
    {
        public string StateName = "Play";
    }
}

/// Marks the animator of a humanoid object, whose pose the live sets.
public class HumanPoseInformation : Component, IInstrumentCustomData
{
    public Animator? Animator;
}

/// Sounds that a model's motions tell by number.
public class AnimationEventReceiver : Component
{
    public event Action<int>? OnPlaySE;

    public void PlaySE(int id) => OnPlaySE?.Invoke(id);
}
